// Names the settings that are still to be filled in. A first try on a phone does without them.
import settings from '../public/assets/build/prod_config.json' with { type: 'json' }

const isPlaceholder = (value: unknown) => /PLACEHOLDER|\.invalid/.test(`${value}`)
const left = Object.entries(settings).filter(([, value]) => isPlaceholder(value))
if (left.length > 0) {
  console.log('Still placeholders in public/assets/build/prod_config.json, which the README explains:')
  for (const [name] of left) console.log(`  ${name}`)
}
