import { AppTryAgain } from './AppTryAgain'

export const Failed = () => <AppTryAgain text="The figures could not be loaded." onPress={() => {}} />
