import { use, useState } from 'react'
import type { FileAttachmentBean } from '../../model/FileAttachmentBean'
import { AppAvatar } from './AppAvatar'

const portrait = drawPortrait()
const broken = { bytes: new Uint8Array(8), filename: null }

export function Initials() {
  return <AppAvatar name="Nurul Aina binti Zulkarnain" onPress={() => console.info('to the profile')} />
}

export function Photo() {
  return <AppAvatar name="Nurul Aina" photo={use(portrait)} />
}

export function Nobody() {
  return <AppAvatar />
}

export function BrokenPhoto() {
  return <AppAvatar name="Tan Wei Ling" photo={broken} />
}

export function Editable() {
  const [photo, setPhoto] = useState<FileAttachmentBean | null>(null)
  return <AppAvatar size={100} name="Nurul Aina" photo={photo} onSelect={setPhoto} />
}

async function drawPortrait(): Promise<FileAttachmentBean> {
  const canvas = new OffscreenCanvas(160, 120)
  const context = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D
  const circle = (color: string, x: number, y: number, radius: number) => {
    context.fillStyle = color
    context.beginPath()
    context.arc(x, y, radius, 0, 7)
    context.fill()
  }
  circle('#ffe1bf', 80, 60, 150)
  circle('#0b254e', 80, 130, 45)
  circle('#8d5a3c', 80, 52, 24)
  const file = await canvas.convertToBlob()
  return { bytes: new Uint8Array(await file.arrayBuffer()), filename: null }
}
