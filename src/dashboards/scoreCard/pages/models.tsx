import { ModelsPage } from './ModelsPage'
import { showPage } from './showPage'

showPage(ModelsPage)
