import { AppTryAgain } from '../../widgets/notices/AppTryAgain'

/** Says why figures are missing or old. */
export function FiguresNotice({ onPress }: { onPress: () => unknown }) {
  return <AppTryAgain text="The figures could not be loaded." onPress={onPress} />
}
