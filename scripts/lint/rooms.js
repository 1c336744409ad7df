import { ast, defineRule, registerDiagnostic } from '@biomejs/runtime/plugin'

// The rooms of src/, lowest first; those on one line stand beside each other.
const FLOORS = [
  ['assets'],
  ['device'],
  ['qel'],
  ['screens', 'busEvents'],
  ['model'],
  ['api'],
  ['db'],
  ['user'],
  ['sync'],
  ['session'],
  ['widgets'],
  ['masterdata'],
  ['forms'],
  ['vehicles'],
  ['contacts'],
  ['prospects'],
  ['quotations'],
  ['bookings'],
  ['notifications', 'dashboards'],
  ['shell'],
  ['routes', 'AppListRepo'],
  ['main'],
  ['controls'],
]

const floorOf = (room) => FLOORS.findIndex((floor) => floor.includes(room))

/** A room uses the rooms below it, never one above or beside it. Imports of types alone are free. */
export const rooms = defineRule({
  query: ast('JS_MODULE_SOURCE', 'JS_IMPORT_CALL_EXPRESSION'),
  run(node, { filePath }) {
    const [, folder, file] = /^(.*\/src)\/(.*)$/.exec(filePath.replaceAll('\\', '/')) ?? []
    const [, source] = /['"](\..*)['"]/.exec(node.text) ?? []
    if (!folder || !source || node.parent.text.startsWith('type ')) return

    const room = roomOf(file)
    const used = roomOf(resolve(file, source))
    if (room === used) return

    for (const name of [room, used]) {
      if (floorOf(name) < 0) {
        registerDiagnostic(node, 'error', `"${name}" is no room of src/: scripts/lint/rooms.js lists them.`)
        return
      }
    }
    if (floorOf(used) >= floorOf(room)) {
      registerDiagnostic(
        node,
        'error',
        `"${room}" must not use "${used}", which is not below it. Types alone are free.`,
      )
    }
  },
})

/** The folder in src/, or the file's name where it lies in src/ itself. */
function roomOf(path) {
  const [first] = path.split('/')
  return first.replace(/\.\w+$/, '')
}

function resolve(file, source) {
  const path = file.split('/').slice(0, -1)
  for (const step of source.split('/')) {
    if (step === '..') path.pop()
    else if (step !== '.') path.push(step)
  }
  return path.join('/')
}
