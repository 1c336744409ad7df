// Some of the development server's sample users, by their identity numbers.

export const ADVISER = '900101145678'
/** Works at a dealer that takes no payments online, and has not signed yet. */
export const OTHER_DEALERS_ADVISER = '930113011144'
export const SELLS_ELECTRIC_CARS = '951212141133'
export const CORPORATE_ADVISER = '891111141122'
export const MANAGER = '850303142222'
export const BRANCH_MANAGER = '800404143333'
export const CORPORATE_MANAGER = '820516141177'
export const HEAD_OFFICE_MANAGER = '831010149999'
export const AREA_MANAGER = '760606085555'
export const REGIONAL_MANAGER = '740707076666'
/** Sees everybody's contacts and bookings. */
export const TOP_MANAGEMENT = '700808107777'
