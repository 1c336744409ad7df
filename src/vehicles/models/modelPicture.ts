import { configField } from '../../qel/core/QELGlobalConfig'

/** The address of a model's picture by its file name; empty for a model without one. */
export function modelPicture(image: string | null | undefined): string {
  return image ? `${configField('baseURLImage')}models/${encodeURIComponent(image)}` : ''
}
