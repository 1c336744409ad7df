import { FiguresNotice } from './FiguresNotice'

export const Failed = () => <FiguresNotice onPress={() => {}} />
