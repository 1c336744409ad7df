import { createServer } from 'vite'
import type { SampleUser } from '../tests/browser/TestServer'

const port = Number(process.env.PORT || 5173)
const vite = await createServer({ mode: 'dev', server: { port, strictPort: true } })

try {
  await vite.listen()
} catch {
  console.error(`Port ${port} is taken. Choose another one: PORT=${port + 1} npm start`)
  process.exit(1)
}

const address = `http://localhost:${port}`
const response = await fetch(`${address}/dev/users`)
const users: SampleUser[] = await response.json()

console.log(`\nTULM+ runs on ${address}. Sign in as one of these:\n`)
for (const { username, password, role, name, about } of users) {
  console.log(`  ${username.padEnd(14)}${password.padEnd(10)}${role.padEnd(18)}${name}: ${about}`)
}
console.log(`\nEvery control in its states, with its code: ${address}/controls.html`)
console.log(`The calendar that stands for the phone's: ${address}/calendar.html`)
