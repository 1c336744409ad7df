import { AppFilterButton } from './AppFilterButton'

export const NothingChosen = () => <AppFilterButton isOn={false} onPress={() => {}} />

export const On = () => <AppFilterButton isOn onPress={() => {}} />
