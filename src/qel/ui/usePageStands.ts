import { createContext, useContext } from 'react'

export const PageStandsContext = createContext(true)

/** Whether the page has come in. What is far below the screen can wait for that, so that a long one comes as quickly as others. */
export const usePageStands = () => useContext(PageStandsContext)
