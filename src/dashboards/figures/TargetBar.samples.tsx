import { color } from '../../model/color'
import { TargetBar } from './TargetBar'

export const Begun = () => <TargetBar percentage={35} />
export const Reached = () => <TargetBar percentage={140} />
export const Nothing = () => <TargetBar percentage={0} />
export const Colored = () => <TargetBar percentage={60} color={color('leadWon')} />
