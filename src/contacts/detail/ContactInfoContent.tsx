import type { ContactDetailBean } from './ContactDetailBean'
import { CorporateContactInfoContent } from './CorporateContactInfoContent'
import { IndividualContactInfoContent } from './IndividualContactInfoContent'

/** All that is known of a contact, to be read only. */
export function ContactInfoContent({ contact }: { contact: ContactDetailBean }) {
  const Content = contact.isCorporate ? CorporateContactInfoContent : IndividualContactInfoContent
  return <Content contact={contact} />
}
