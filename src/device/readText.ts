/** The text of a file in the charset that its content type names, in UTF-8 when that is none or unknown. */
export async function readText(file: Blob, contentType: string): Promise<string> {
  const bytes = await file.arrayBuffer()
  const charset = /charset="?([^;"\s]+)/i.exec(contentType)?.[1]
  return decoderOf(charset).decode(bytes)
}

function decoderOf(charset?: string): TextDecoder {
  try {
    return new TextDecoder(charset)
  } catch {
    return new TextDecoder()
  }
}
