import { expect, test } from 'vitest'
import { readMultipart } from './Multipart'

const everyByte = Buffer.from(Array.from({ length: 256 }, (_, byte) => byte))

test('parts that a browser sends come back byte by byte', async () => {
  const form = new FormData()
  form.append('title', 'José 陈\r\nsecond line')
  form.append('empty', '')
  form.append('sig', new File([everyByte, '\r\n--', everyByte, '\r\n\r\n'], 'my "best" 陈.png', { type: 'image/png' }))
  const sent = new Response(form)

  const type = sent.headers.get('content-type') ?? ''
  const parts = readMultipart(Buffer.from(await sent.arrayBuffer()), type)

  expect(parts).toEqual([
    { name: 'title', filename: null, contentType: null, content: Buffer.from('José 陈\r\nsecond line') },
    { name: 'empty', filename: null, contentType: null, content: Buffer.alloc(0) },
    {
      name: 'sig',
      filename: 'my "best" 陈.png',
      contentType: 'image/png',
      content: Buffer.concat([everyByte, Buffer.from('\r\n--'), everyByte, Buffer.from('\r\n\r\n')]),
    },
  ])
})

const read = (body: string, type = 'multipart/form-data; boundary=cut') => readMultipart(Buffer.from(body), type)
const part = (name: string | null, text: string) => ({
  name,
  filename: null,
  contentType: null,
  content: Buffer.from(text),
})

test.each([
  ['a quoted boundary', '--c t\r\nContent-Disposition: form-data; name=a\r\n\r\n1\r\n--c t--', [part('a', '1')], 'c t'],
  ['a content that begins like the boundary', '--cut\r\n\r\n1\r\n--cutter\r\n--cut--', [part(null, '1\r\n--cutter')]],
  ['no part at all', '--cut--\r\n', []],
  ['a body that stops midway', '--cut\r\nContent-Disposition: form-data; name="a"\r\n\r\n1', null],
  ['a head that stops midway', '--cut\r\nContent-Disp', null],
  ['a text that is no multipart body', '{"a":1}', null],
])('reads %s', (_, body, expected, boundary = 'cut') => {
  expect(read(body, `multipart/form-data; charset=utf-8; boundary="${boundary}"`)).toEqual(expected)
})

test('without a boundary nothing can be read', () => {
  expect(read('--cut--', 'multipart/form-data')).toBeNull()
})
