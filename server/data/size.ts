/** `SIZE=large npm start` fills the lists as full as the app must be able to take them. */
export const isLarge = process.env.SIZE === 'large'
