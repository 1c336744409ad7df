type Bytes = Uint8Array<ArrayBuffer>

/** The letters "AES" and the version. */
const START = [0x41, 0x45, 0x53, 2]
// Lengths in bytes.
const IV = 16
const KEY = 32
const MAC = 32
const BLOCK = 16
/** How often the password is hashed. */
const ROUNDS = 8192

/** A file in the AES Crypt format, stream version 2, which any tool for that format opens with the password. */
export async function encryptFile(plain: Bytes, password: string): Promise<Bytes> {
  const iv = crypto.getRandomValues(new Uint8Array(IV))
  const inner = crypto.getRandomValues(new Uint8Array(IV + KEY))
  const outerKeys = await importKeys(await deriveKey(password, iv))
  const innerKeys = await importKeys(inner.subarray(IV))
  const sealedInner = await encrypt(outerKeys, iv, inner)
  const content = await encrypt(innerKeys, inner.subarray(0, IV), plain)
  return joined(
    Uint8Array.of(...START, 0, 0, 0), // no extensions
    iv,
    sealedInner,
    await sign(outerKeys, sealedInner),
    content,
    Uint8Array.of(plain.length % BLOCK),
    await sign(innerKeys, content),
  )
}

/** What `encryptFile` was given. Null when the password is another or the file is damaged. */
export async function decryptFile(file: Bytes, password: string): Promise<Bytes | null> {
  if (START.some((byte, i) => file[i] !== byte)) return null
  let at = START.length + 1
  const take = (length: number) => {
    at += length
    return file.subarray(at - length, at)
  }
  for (let length = -1; length; take(length)) {
    const [high = 0, low = 0] = take(2)
    length = high * 256 + low
  }
  const contentLength = file.length - at - (IV + IV + KEY + MAC + 1 + MAC)
  if (contentLength < 0 || contentLength % BLOCK) return null

  const iv = take(IV)
  const sealedInner = take(IV + KEY)
  const outerKeys = await importKeys(await deriveKey(password, iv))
  if (!(await verify(outerKeys, take(MAC), sealedInner))) return null
  const inner = await decrypt(outerKeys, iv, sealedInner)

  const innerKeys = await importKeys(inner.subarray(IV))
  const content = take(contentLength)
  const inLastBlock = (take(1)[0] ?? 0) % BLOCK
  if (!(await verify(innerKeys, take(MAC), content))) return null
  const blocks = await decrypt(innerKeys, inner.subarray(0, IV), content)
  return inLastBlock ? blocks.subarray(0, inLastBlock - BLOCK) : blocks
}

async function deriveKey(password: string, iv: Bytes): Promise<Bytes> {
  const text = new Uint8Array(password.length * 2)
  const letters = new DataView(text.buffer)
  for (let i = 0; i < password.length; i++) letters.setUint16(i * 2, password.charCodeAt(i), true)

  const hashed = joined(iv, new Uint8Array(KEY - IV), text)
  for (let round = 0; round < ROUNDS; round++) {
    hashed.set(new Uint8Array(await crypto.subtle.digest('SHA-256', hashed)))
  }
  return hashed.subarray(0, KEY)
}

/** One key both encrypts and signs. */
interface Keys {
  readonly aes: CryptoKey
  readonly hmac: CryptoKey
}

async function importKeys(key: Bytes): Promise<Keys> {
  const hmac = { name: 'HMAC', hash: 'SHA-256' }
  return {
    aes: await crypto.subtle.importKey('raw', key, 'AES-CBC', false, ['encrypt', 'decrypt']),
    hmac: await crypto.subtle.importKey('raw', key, hmac, false, ['sign', 'verify']),
  }
}

/** The last block is filled up. A block of nothing but filling, which browsers add to full ones, is no part of it. */
async function encrypt({ aes }: Keys, iv: Bytes, plain: Bytes): Promise<Bytes> {
  const blocks = await crypto.subtle.encrypt({ name: 'AES-CBC', iv }, aes, plain)
  return new Uint8Array(blocks, 0, Math.ceil(plain.length / BLOCK) * BLOCK)
}

async function decrypt(keys: Keys, iv: Bytes, blocks: Bytes): Promise<Bytes> {
  // Browsers refuse blocks without the block of filling, so it is put back.
  const before = blocks.length ? blocks.slice(-BLOCK) : iv
  const filling = await crypto.subtle.encrypt({ name: 'AES-CBC', iv: before }, keys.aes, new Uint8Array())
  const filled = joined(blocks, new Uint8Array(filling))
  return new Uint8Array(await crypto.subtle.decrypt({ name: 'AES-CBC', iv }, keys.aes, filled))
}

async function sign({ hmac }: Keys, bytes: Bytes): Promise<Bytes> {
  return new Uint8Array(await crypto.subtle.sign('HMAC', hmac, bytes))
}

function verify({ hmac }: Keys, signature: Bytes, bytes: Bytes): Promise<boolean> {
  return crypto.subtle.verify('HMAC', hmac, signature, bytes)
}

function joined(...parts: Bytes[]): Bytes {
  const whole = new Uint8Array(parts.reduce((length, part) => length + part.length, 0))
  let at = 0
  for (const part of parts) {
    whole.set(part, at)
    at += part.length
  }
  return whole
}
