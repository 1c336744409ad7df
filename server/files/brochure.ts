import { fileOf, isOffered, type Model, nameOf, RANGE } from '../data/range'

const PROMISES: Record<string, string> = {
  'City Car': 'Small outside, easy to park, and light on fuel.',
  Hatchback: 'Room for five and a boot that swallows the weekly shopping.',
  Sedan: 'The family car that is at home in town and on the highway.',
  MPV: 'Seven seats, three rows, one happy balik kampung.',
  SUV: 'Sits high, goes far, and keeps everybody safe.',
  Fastback: 'Our finest: quick, quiet and elegant.',
  Pickup: 'Carries a tonne all week and the family at the weekend.',
  Crossover: 'All electric. Charge at night, drive all week.',
}

/** A model's brochure as a page that can be opened and shared. */
export function brochure(file: string): string | null {
  const model = RANGE.find((known) => `${fileOf(known)}.html` === file)
  return model ? write(model) : null
}

function write(model: Model): string {
  const variants = model.variants.filter(isOffered)
  const rows = variants.map(
    (variant) => `<tr><th>${nameOf(model, variant)}<small>${variant.gearbox}, ${variant.kilowatts} kW</small></th>
<td>RM ${variant.price.toLocaleString('en')}</td></tr>`,
  )
  const picture =
    model.lacks === 'picture' ? '' : `<img src="../../images/models/${fileOf(model)}.svg" alt="${model.name}">`
  const [length, width, height, wheelbase] = model.size.map((side) => side.toLocaleString('en'))
  return `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${model.name}</title>
<link rel="stylesheet" href="../page.css">
<header class="stage">${picture}</header>
<h1>${model.name}</h1>
<p class="lead">${PROMISES[model.body]}</p>
<section class="card"><h2>Variants</h2><table>${rows.join('')}</table></section>
<section class="card"><h2>Size</h2><dl>
<dt>Length</dt><dd>${length} mm</dd><dt>Width</dt><dd>${width} mm</dd><dt>Height</dt><dd>${height} mm</dd>
<dt>Wheelbase</dt><dd>${wheelbase} mm</dd><dt>Boot</dt><dd>${model.boot.toLocaleString('en')} litres</dd>
<dt>Seats</dt><dd>${model.seats}</dd></dl></section>
<p class="note">Prices for private buyers in Peninsular Malaysia, without insurance.</p>
</html>`
}
