/** What the user has to know before the damaged tables give way to empty ones. */
export const DAMAGED =
  'The data on this device is damaged. You can begin anew: the app then loads everything from the server again. Drafts and the messages under "General" are only on this device and will be lost.'
