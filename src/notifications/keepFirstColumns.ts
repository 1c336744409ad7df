import styles from './NotificationContent.module.css'

/** How much of what is seen of a table the column may take. */
const SHARE = 0.45

/**
 * Has the first column stay when a table is drawn aside, since it says what the others are about. A wide one takes more
 * lines; one that is still too wide, such as a table for the layout, goes along with the others.
 */
export function keepFirstColumns(content: Element): void {
  for (const drawn of content.querySelectorAll<HTMLTableElement>('table:not(td *)')) {
    if (drawn.scrollWidth <= drawn.clientWidth) continue
    const room = drawn.clientWidth * SHARE
    for (const table of [drawn, ...drawn.querySelectorAll('table')]) keepFirstColumn(table, room)
  }
}

function keepFirstColumn(table: HTMLTableElement, room: number): void {
  const cells = firstCells(table)
  const widths = cells.map((cell) => Math.min(cell.offsetWidth, room))
  cells.forEach((cell, index) => {
    cell.noWrap = false
    cell.style.minWidth = `${widths[index]}px`
  })
  for (const cell of cells.filter(({ offsetWidth }) => offsetWidth <= room + 1)) {
    cell.style.backgroundColor = groundOf(cell)
    cell.classList.add(styles.staying ?? '')
  }
}

/** Without those of rows into which a cell above reaches. */
function firstCells({ rows }: HTMLTableElement): HTMLTableCellElement[] {
  let covered = 0
  return [...rows].flatMap(({ cells: [cell] }) => {
    if (covered > 0) covered--
    else if (cell) {
      covered = cell.rowSpan - 1
      return cell
    }
    return []
  })
}

/** What is seen behind an element: the others are to pass below it. */
function groundOf(element: Element): string {
  const color = getComputedStyle(element).backgroundColor
  return color === 'rgba(0, 0, 0, 0)' && element.parentElement ? groundOf(element.parentElement) : color
}
