import { onPhone } from './platform'

/** An iPhone offers text of up to 310 %. The screens hold up to this. */
const LARGEST = 2

/** Has all text as large as the user wants it on this phone, also when they change that meanwhile. */
export async function followTextSize(): Promise<void> {
  if (!onPhone) return
  const [{ App }, { TextZoom }] = await Promise.all([import('@capacitor/app'), import('@capacitor/text-zoom')])
  const follow = async () => {
    const { value } = await TextZoom.getPreferred()
    await TextZoom.set({ value: Math.min(value, LARGEST) })
  }
  // The page never hides while the size is changed in an iPhone's control centre, so that it cannot tell.
  App.addListener('appStateChange', ({ isActive }) => isActive && follow())
  await follow()
}
