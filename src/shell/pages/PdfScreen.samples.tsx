import { PdfScreen } from './PdfScreen'

export const fullWidth = true

export function Terms() {
  return (
    <div style={{ display: 'flex', flexDirection: 'column', height: 600 }}>
      <PdfScreen title="Terms & Conditions" address="/api/pages/terms.pdf" />
    </div>
  )
}
