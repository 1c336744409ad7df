import { onPhone } from './platform'

/** An iPhone offers text of up to 310 %. The screens hold up to this. */
const LARGEST = 2

/** Has all text as large as the user wants it on this phone, also when they change that meanwhile. */
export async function followTextSize(): Promise<void> {
  if (!onPhone) return
  const [{ App }, { TextZoom }] = await Promise.all([import('@capacitor/app'), import('@capacitor/text-zoom')])
  const follow = async () => {
    const { value } = await TextZoom.getPreferred()
    document.documentElement.style.setProperty('--text-scale', `${Math.min(value, LARGEST)}`)
  }
  // The page never hides while the size is changed in an iPhone's control centre, so that it cannot tell.
  App.addListener('appStateChange', ({ isActive }) => isActive && follow())
  // Android enlarges a page by itself, but its letters alone: the room for them would stay as it is.
  await Promise.all([follow(), TextZoom.set({ value: 1 })])
}
