import { createServer } from 'vite'

const port = Number(process.env.PORT || 5173)
const vite = await createServer({ mode: 'dev', server: { port, strictPort: true } })

try {
  await vite.listen()
} catch {
  console.error(`Port ${port} is taken. Choose another one: PORT=${port + 1} npm start`)
  process.exit(1)
}

const address = `http://localhost:${port}`
console.log(`\nTULM+ runs on ${address}\n`)

const users = await fetch(`${address}/dev/users`)
console.table(await users.json(), ['username', 'password', 'name', 'role', 'about'])
