import type { Section } from './Pdf'

interface Document {
  title: string
  sections: Section[]
}

const section = (heading: string, ...paragraphs: string[]): Section => ({ heading, paragraphs })

/** The documents that customers and staff agree to, by the name of their file. */
export const DOCUMENTS: Record<string, Document> = {
  terms: {
    title: 'Terms & Conditions',
    sections: [
      section(
        '1. Your booking',
        'This booking is an order for the car described on it. It binds the dealer once the sales manager has approved it, and you once the booking fee has been paid.',
        'The price is the one in force on the day of approval. If a tax or a fee set by the authorities changes before the car is registered, the new amount applies.',
      ),
      section(
        '2. Booking fee',
        'The booking fee is part of the price and is deducted from the final invoice.',
        'You can cancel in writing within seven days of paying and receive the full fee back within fourteen working days. After that the dealer may keep up to half of it for costs already incurred.',
      ),
      section(
        '3. Delivery',
        'The delivery month is an estimate. If the car is more than sixty days late you may cancel and receive everything you have paid.',
        'Please inspect the car when you collect it, together with your sales advisor, and note anything that is missing on the delivery sheet.',
      ),
      section(
        '4. Trade-in and financing',
        'An offer for your present car holds for fourteen days and for the condition in which it was inspected.',
        'Approval of a loan is up to the bank. If no bank approves it, the booking ends and the fee is returned in full.',
      ),
      section(
        '5. Warranty',
        'The car comes with a warranty of five years or 150,000 kilometres, whichever comes first, provided that it is serviced at the intervals given in the service book.',
      ),
      section(
        '6. Personal data',
        'The dealer uses your data to handle this booking, to register and insure the car, and to remind you of services. The privacy policy says with whom data are shared and how you can see, correct or withdraw them.',
      ),
      section(
        '7. Questions and complaints',
        'Talk to your sales advisor first. If that does not help, write to the branch manager, who answers within five working days. These terms follow the laws of Malaysia.',
      ),
    ],
  },
  'privacy-policy': {
    title: 'Terms & Privacy Policy',
    sections: [
      section(
        '1. Who may use this app',
        'TULM+ is for the sales staff of our dealers. Your account is yours alone: do not share the password, and sign out before you hand the phone to somebody else.',
      ),
      section(
        '2. What the app keeps about customers',
        'Names, telephone numbers, addresses and identity numbers of people who are interested in a car; what they were offered; their bookings; and photos of the identity card and the signature that a booking needs.',
        'Take down only what the customer has agreed to. Without that agreement a booking cannot be submitted.',
      ),
      section(
        '3. What the app keeps about you',
        'Your name, identity number and role, the activities and bookings you record, the model of your phone, and errors that the app meets.',
      ),
      section(
        '4. Where data are kept',
        'A copy lies encrypted on your phone so that you can work without a connection. It is removed when somebody else signs in or when you clear the data in the settings. The original lies on our servers.',
      ),
      section(
        '5. With whom data are shared',
        'With the road transport department to register a car, with the insurer and the bank the customer has chosen, and with nobody for advertising.',
      ),
      section(
        '6. Rights',
        'Everybody can ask which data we hold about them, have them corrected, or withdraw their agreement. Pass such requests on to your branch manager on the same day.',
      ),
      section(
        '7. A lost phone',
        'Report it at once. We end the session, and the data on the phone can no longer be read.',
      ),
    ],
  },
}
