import type { Area, Size } from '../../qel/media/QELMediaUtil'

interface Corner {
  readonly right: boolean
  readonly bottom: boolean
}

const limited = (value: number, least: number, most: number) => Math.min(Math.max(value, least), most)

/** The largest frame of a ratio of width to height, in the middle of the picture; without one, all of it. */
export function frameOfRatio(picture: Size, ratio: number | null): Area {
  const width = ratio ? Math.min(picture.width, picture.height * ratio) : picture.width
  const height = ratio ? width / ratio : picture.height
  return { x: (picture.width - width) / 2, y: (picture.height - height) / 2, width, height }
}

export function moveFrame(frame: Area, dx: number, dy: number, picture: Size): Area {
  return {
    ...frame,
    x: limited(frame.x + dx, 0, picture.width - frame.width),
    y: limited(frame.y + dy, 0, picture.height - frame.height),
  }
}

/** Pulls one corner; the opposite one stays where it is. With a ratio the longer way of the finger counts. */
export function pullCorner(
  frame: Area,
  { right, bottom }: Corner,
  dx: number,
  dy: number,
  picture: Size,
  ratio: number | null,
): Area {
  const least = Math.min(picture.width, picture.height) / 10
  const room = {
    width: right ? picture.width - frame.x : frame.x + frame.width,
    height: bottom ? picture.height - frame.y : frame.y + frame.height,
  }
  let width = frame.width + (right ? dx : -dx)
  let height = frame.height + (bottom ? dy : -dy)
  if (ratio) {
    if (Math.abs(dy) * ratio > Math.abs(dx)) width = height * ratio
    width = limited(width, Math.min(least * Math.max(1, ratio), frame.width), Math.min(room.width, room.height * ratio))
    height = width / ratio
  } else {
    width = limited(width, least, room.width)
    height = limited(height, least, room.height)
  }
  return {
    x: right ? frame.x : frame.x + frame.width - width,
    y: bottom ? frame.y : frame.y + frame.height - height,
    width,
    height,
  }
}
