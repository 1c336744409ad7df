const SHIFTS = [7, 12, 17, 22, 5, 9, 14, 20, 4, 11, 16, 23, 6, 10, 15, 21]
const SINES = Array.from({ length: 64 }, (_, i) => Math.floor(Math.abs(Math.sin(i + 1)) * 2 ** 32))

/**
 * The MD5 digest of a text's UTF-8 form, in upper-case hexadecimal. The server knows passwords by it;
 * browsers offer only better digests.
 */
export function md5(text: string): string {
  const bytes = new TextEncoder().encode(text)
  const padded = new DataView(new ArrayBuffer((((bytes.length + 8) >> 6) + 1) << 6))
  new Uint8Array(padded.buffer).set(bytes)
  padded.setUint8(bytes.length, 0x80)
  padded.setUint32(padded.byteLength - 8, bytes.length << 3, true)
  padded.setUint32(padded.byteLength - 4, bytes.length >>> 29, true)

  let [a, b, c, d] = [0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476]
  for (let block = 0; block < padded.byteLength; block += 64) {
    const [a0, b0, c0, d0] = [a, b, c, d]
    for (let i = 0; i < 64; i++) {
      const round = i >> 4
      let mix: number
      let word: number
      if (round === 0) [mix, word] = [(b & c) | (~b & d), i]
      else if (round === 1) [mix, word] = [(d & b) | (~d & c), 5 * i + 1]
      else if (round === 2) [mix, word] = [b ^ c ^ d, 3 * i + 5]
      else [mix, word] = [c ^ (b | ~d), 7 * i]
      const sum = (a + mix + (SINES[i] ?? 0) + padded.getUint32(block + (word % 16) * 4, true)) | 0
      const shift = SHIFTS[round * 4 + (i % 4)] ?? 0
      ;[a, d, c, b] = [d, c, b, (b + ((sum << shift) | (sum >>> (32 - shift)))) | 0]
    }
    ;[a, b, c, d] = [(a + a0) | 0, (b + b0) | 0, (c + c0) | 0, (d + d0) | 0]
  }

  const digest = new DataView(new ArrayBuffer(16))
  for (const [i, part] of [a, b, c, d].entries()) digest.setInt32(i * 4, part, true)
  const hex = [...new Uint8Array(digest.buffer)].map((byte) => byte.toString(16).padStart(2, '0'))
  return hex.join('').toUpperCase()
}
