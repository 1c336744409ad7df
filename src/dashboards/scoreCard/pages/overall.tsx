import { OverallPage } from './OverallPage'
import { showPage } from './showPage'

showPage(OverallPage)
