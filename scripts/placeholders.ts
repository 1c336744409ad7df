// Names the settings that are still to be filled in, or lead to the development server. A first try on a phone does so.
import settings from '../public/assets/build/prod_config.json' with { type: 'json' }

const isPlaceholder = (value: unknown) => /PLACEHOLDER|\.invalid|localhost/.test(`${value}`)
const left = Object.entries(settings).filter(([, value]) => isPlaceholder(value))
if (left.length > 0) {
  console.log('To be filled in for real servers, as the README explains, in public/assets/build/prod_config.json:')
  for (const [name] of left) console.log(`  ${name}`)
}
