/** Adds a picture to a form under the name that the server knows it by. One that is missing is left out. */
export function appendPicture(form: FormData, name: string, picture: Uint8Array<ArrayBuffer> | null): void {
  if (picture) form.append(name, new Blob([picture], { type: 'image/png' }), `${name}.png`)
}
