import { join } from 'node:path'

/** Where the native projects of this run are, once they are built. */
export const phonesFolder = () => join(process.env.APP_FOLDER ?? '', 'phones')
