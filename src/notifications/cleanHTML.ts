import createPurifier from 'dompurify'

/** What texts are made of. Of any other element only the text stays. */
const ELEMENTS =
  'a b big blockquote br caption center code col colgroup dd del div dl dt em font h1 h2 h3 h4 h5 h6 hr i img ins li mark ol p pre s small span strike strong sub sup table tbody td tfoot th thead tr tt u ul'
const ATTRIBUTES = 'align alt bgcolor color colspan height href nowrap rowspan src start style title valign width'
/** Others could lay a text over the rest of the app. */
const STYLES = ['color', 'background-color', 'font-style', 'font-weight', 'text-align', 'text-decoration']

/** The text of an HTML from outside, without all that acts by itself or looks like a part of the app. */
export function cleanHTML(html: string): DocumentFragment {
  const text =
    createPurifier(window).sanitize(html, {
      ALLOWED_TAGS: ELEMENTS.split(' '),
      ALLOWED_ATTR: ATTRIBUTES.split(' '),
      ALLOW_ARIA_ATTR: false,
      ALLOW_DATA_ATTR: false,
      RETURN_DOM_FRAGMENT: true,
    }) ?? new DocumentFragment()
  for (const element of text.querySelectorAll<HTMLElement>('[style]')) {
    const styles = STYLES.map((name) => [name, element.style.getPropertyValue(name)] as const)
    element.removeAttribute('style')
    for (const [name, value] of styles) element.style.setProperty(name, value)
  }
  return text
}
