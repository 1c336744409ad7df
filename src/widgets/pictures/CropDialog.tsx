import { type KeyboardEvent, type PointerEvent, useRef, useState } from 'react'
import { type Area, cropImageInBytes, type Size } from '../../qel/media/QELMediaUtil'
import { useObjectURL } from '../../qel/media/useObjectURL'
import { QELButton } from '../../qel/ui/QELButton'
import { showQELDialogForResult } from '../../qel/ui/QELDialog'
import { AppRedButton } from '../buttons/AppRedButton'
import { AppWhiteBackgroundRedTextButton } from '../buttons/AppWhiteBackgroundRedTextButton'
import { toast } from '../dialogs/toast'
import { whileLoading } from '../dialogs/ViewBloc'
import styles from './CropDialog.module.css'
import { frameOfRatio, moveFrame, pullCorner } from './cropFrame'

type Bytes = Uint8Array<ArrayBuffer>

/** Lets the user cut a part out of a photo; null when the user goes back, or the file is no picture. */
export function showCropDialog(photo: File): Promise<Bytes | null> {
  return showQELDialogForResult<Bytes | null>((close) => <CropDialog photo={photo} close={close} />, {
    label: 'Crop photo',
    alignment: 'fill',
  })
}

const SHAPES = [
  { name: 'Free', ratio: () => null },
  { name: 'Original', ratio: ({ width, height }: Size) => width / height },
  { name: 'Square', ratio: () => 1 },
  { name: '3:2', ratio: () => 3 / 2 },
  { name: '4:3', ratio: () => 4 / 3 },
  { name: '16:9', ratio: () => 16 / 9 },
]

const CORNERS = [
  { name: 'Top left corner', right: false, bottom: false },
  { name: 'Top right corner', right: true, bottom: false },
  { name: 'Bottom left corner', right: false, bottom: true },
  { name: 'Bottom right corner', right: true, bottom: true },
]

const ARROWS: Record<string, readonly [number, number]> = {
  ArrowLeft: [-1, 0],
  ArrowRight: [1, 0],
  ArrowUp: [0, -1],
  ArrowDown: [0, 1],
}

const percent = (part: number, whole: number) => `${(100 * part) / whole}%`

/** The outline of all that lies outside the frame. */
function around({ x, y, width, height }: Area, picture: Size): string {
  const [left, right] = [percent(x, picture.width), percent(x + width, picture.width)]
  const [top, bottom] = [percent(y, picture.height), percent(y + height, picture.height)]
  return `polygon(evenodd, 0 0, 100% 0, 100% 100%, 0 100%, 0 0, ${left} ${top}, ${right} ${top}, ${right} ${bottom}, ${left} ${bottom}, ${left} ${top})`
}

function CropDialog({ photo, close }: { photo: File; close: (result: Bytes | null) => void }) {
  const address = useObjectURL(photo)
  const image = useRef<HTMLImageElement>(null)
  const [picture, setPicture] = useState<Size | null>(null)
  const [frame, setFrame] = useState<Area>({ x: 0, y: 0, width: 0, height: 0 })
  const [shape, setShape] = useState(SHAPES[0])
  const ratio = (picture && shape?.ratio(picture)) ?? null

  const start = ({ naturalWidth: width, naturalHeight: height }: HTMLImageElement) => {
    setPicture({ width, height })
    setFrame(frameOfRatio({ width, height }, null))
  }
  const crop = async () => {
    const result = await whileLoading(async () => cropImageInBytes(new Uint8Array(await photo.arrayBuffer()), frame))
    if (result.data) close(result.data)
    else toast(result.message ?? '')
  }

  const held = useRef<{ pointerId: number; frame: Area; x: number; y: number } | null>(null)
  /** What makes a part of the frame follow the finger that has begun, whatever others do, and the arrow keys. */
  const movable = (size: Size, change: (frame: Area, dx: number, dy: number) => Area) => ({
    onPointerDown: ({ currentTarget, pointerId, clientX, clientY }: PointerEvent) => {
      if (held.current) return
      currentTarget.setPointerCapture(pointerId)
      held.current = { pointerId, frame, x: clientX, y: clientY }
    },
    onPointerMove: ({ pointerId, clientX, clientY }: PointerEvent) => {
      if (held.current?.pointerId !== pointerId || !image.current) return
      const scale = size.width / image.current.clientWidth
      setFrame(change(held.current.frame, (clientX - held.current.x) * scale, (clientY - held.current.y) * scale))
    },
    onLostPointerCapture: ({ pointerId }: PointerEvent) => {
      if (held.current?.pointerId === pointerId) held.current = null
    },
    onKeyDown: (event: KeyboardEvent) => {
      const [x, y] = ARROWS[event.key] ?? []
      if (x === undefined || y === undefined) return
      event.preventDefault()
      const step = Math.max(size.width, size.height) / 50
      setFrame(change(frame, x * step, y * step))
    },
  })

  return (
    <div className={styles.screen}>
      <h2 className={styles.title}>Crop photo</h2>
      <div className={styles.stage}>
        {address && (
          <div
            className={styles.picture}
            style={{ '--ratio': picture ? picture.width / picture.height : 1 } as React.CSSProperties}
          >
            <img
              ref={image}
              className={styles.image}
              src={address}
              alt=""
              onLoad={(event) => start(event.currentTarget)}
              onError={() => {
                close(null)
                toast('This file is not a picture.')
              }}
            />
            {picture && <div className={styles.veil} style={{ clipPath: around(frame, picture) }} />}
            {picture && (
              <div
                className={styles.frame}
                style={{
                  left: percent(frame.x, picture.width),
                  top: percent(frame.y, picture.height),
                  width: percent(frame.width, picture.width),
                  height: percent(frame.height, picture.height),
                }}
              >
                <button
                  type="button"
                  className={styles.inside}
                  aria-label="Frame, moved by the arrow keys"
                  {...movable(picture, (from, dx, dy) => moveFrame(from, dx, dy, picture))}
                />
                {CORNERS.map((corner) => (
                  <button
                    key={corner.name}
                    type="button"
                    className={`${styles.corner} ${corner.right ? styles.right : ''} ${corner.bottom ? styles.bottom : ''}`}
                    aria-label={corner.name}
                    {...movable(picture, (from, dx, dy) => pullCorner(from, corner, dx, dy, picture, ratio))}
                  />
                ))}
              </div>
            )}
          </div>
        )}
      </div>
      <div className={styles.shapes}>
        {SHAPES.map((each) => (
          <QELButton
            key={each.name}
            className={styles.shape}
            aria-pressed={each === shape}
            onPress={() => {
              setShape(each)
              const chosen = picture && each.ratio(picture)
              if (chosen) setFrame(frameOfRatio(picture, chosen))
            }}
          >
            {each.name}
          </QELButton>
        ))}
      </div>
      <div className={styles.buttons}>
        <AppWhiteBackgroundRedTextButton onPress={() => close(null)}>Cancel</AppWhiteBackgroundRedTextButton>
        <AppRedButton disabled={!picture} onPress={crop}>
          Done
        </AppRedButton>
      </div>
    </div>
  )
}
