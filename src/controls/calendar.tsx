import { createRoot } from 'react-dom/client'
import { CalendarScreen } from './CalendarScreen'

createRoot(document.getElementById('app') as HTMLElement).render(<CalendarScreen />)
