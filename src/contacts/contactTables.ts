import { CorporateLeadCustomerDBEnt, LeadCustomerDBEnt } from '../db/contacts'
import { isCSM } from '../user/UserBloc'

/** Where the user's contacts lie. A table that nobody fills is none of them: what it lacks would count as missing. */
export const contactTables = () => (isCSM() ? [LeadCustomerDBEnt, CorporateLeadCustomerDBEnt] : [LeadCustomerDBEnt])
