import { setTimeout as pause } from 'node:timers/promises'
import type { Page } from '@playwright/test'
import { random } from '../../server/data/random'
import { expect, test } from '../browser/app'
import { chooseCar, fillSale, next, sign, step } from '../browser/bookingForm'
import { fillForm } from '../browser/fillForm'
import { holdAnswer } from '../browser/holdAnswer'
import { press } from '../browser/press'
import { signIn, signOut } from '../browser/signIn'
import type { TestServer } from '../browser/TestServer'
import { ADVISER, SELLS_ELECTRIC_CARS } from '../users'

const PHONES = 3
const TURNS = 15

/** All that one of them has or enters carries the mark. */
const AINA = { username: ADVISER, userId: '1001', mark: 'Quixalot' }
const DANISH = { username: SELLS_ELECTRIC_CARS, userId: '1003', mark: 'Zorbatum' }
type User = typeof AINA

/** What fails behind the screens keeps nobody from work. */
const BEHIND = ['syncSA', 'syncEvents', 'syncNotifications', 'syncModelSpecs', 'registerGcm']
const EXPIRED = { success: false, message: 'E0010: Your session has expired' }

interface Work {
  /** From home up to the last tap. */
  readonly fill: (page: Page, mark: string) => Promise<unknown>
  readonly send: (page: Page) => Promise<unknown>
  readonly path: string
  readonly told: string
}
const WORK: readonly Work[] = [
  { fill: fillProspect, send: save, path: 'tulmPlus/syncLeadsCustomers', told: 'Contact saved!' },
  { fill: fillActivity, send: save, path: 'syncLeadActivities', told: 'Activity saved!' },
  { fill: fillBooking, send: submit, path: 'uploadBookingNricSignature', told: 'Booking submitted!' },
]

// A failure tells its seed. `SEED=… npm run storm` takes the same steps again.
for (let phone = 1; phone <= PHONES; phone++) {
  test(`two users take turns and meet nothing of each other, phone ${phone}`, async ({ page, server }) => {
    const seed = process.env.SEED ?? `${Math.random()}`.slice(2, 8)
    const chance = random(`turns ${seed}`)
    const faults: string[] = []
    let [user, other] = [AINA, DANISH]
    await giveContacts(server)
    await page.exposeFunction('shown', (text: string) => {
      if (text.includes(other.mark)) faults.push(`${user.mark} was shown: ${text}`)
    })
    await page.addInitScript(watchTexts)
    page.on('dialog', (question) => question.accept()) // The calendar may be used.
    await page.goto('/')

    for (let turn = 1; turn <= TURNS; turn++) {
      const { fill, send, path, told } = chance.pick(WORK)
      const isCutOff = chance.chance(0.7)
      for (const path of BEHIND) {
        if (chance.chance(0.3))
          await server.answers({ path, status: chance.pick([0, 500]), delay: chance.int(0, 2000) })
      }
      let expire = () => {}
      if (isCutOff) {
        await server.answers({ path: 'users/getSetting', body: EXPIRED })
        expire = await holdAnswer(page, 'users/getSetting')
      }
      await signIn(page, user.username)
      await page.getByRole('heading', { name: 'Good' }).waitFor()
      // What the other had open when the session ended is gone for good, not only unseen.
      await expect(page.locator('[data-screen]')).toHaveCount(1)
      if (await page.evaluate(isInPage, other.mark)) faults.push(`${other.mark} is left in the page`)

      // What the user before has sent is answered while this one is at work.
      await fill(page, user.mark)
      await server.answers({ path, times: 2, delay: chance.int(0, 10_000) })
      await send(page)
      if (isCutOff) {
        await pause(chance.int(0, 1000))
        expire()
        await press(page, 'Proceed to Login')
      } else {
        await page.getByText(told).waitFor()
        faults.push(...(await findInFiles(page, other.mark)))
        await page.goto('/')
        await signOut(page)
      }
      await page.getByRole('button', { name: 'Login' }).waitFor()
      // A form that something was entered in waits for its user below the sign-in.
      await expect(page.locator('[data-screen]').filter({ visible: true })).toHaveCount(1)
      faults.push(...(await findInRequests(server, [AINA, DANISH])))
      expect(faults, `seed ${seed}, turn ${turn}`).toEqual([])
      ;[user, other] = [other, user]
    }
  })
}

/** Each gets a contact of whom all is known that a booking asks. */
async function giveContacts(server: TestServer) {
  const contacts = await server.data<Record<string, unknown>>('contacts')
  const complete = contacts.find(({ firstName, lastName }) => `${firstName} ${lastName}` === 'Adib bin Rosli')
  const own = [AINA, DANISH].map(({ userId, username, mark }) => {
    const names = {
      firstName: mark,
      lastName: 'bin Rosli',
      callingName: `${mark} Rosli`,
      email: `${mark}@mail.example`,
    }
    return { ...complete, ...names, leadId: mark, salesPersonId: userId, createdBy: username }
  })
  await server.setData('contacts', [...contacts, ...own])
}

/** Runs in the page: hands over all that it shows, also for a moment. */
function watchTexts() {
  const { shown } = window as unknown as { shown: (text: string) => void }
  let last = ''
  setInterval(() => {
    const fields = [...document.querySelectorAll('input')].filter((field) =>
      field.checkVisibility({ visibilityProperty: true }),
    )
    // biome-ignore lint/performance/useDomNodeTextContent: a form that waits for its user below the sign-in is not seen
    const text = `${document.body?.innerText} ${fields.map(({ value }) => value)}`
    if (text !== last) shown(text)
    last = text
  }, 50)
}

/** Runs in the page: also what nobody sees counts. */
function isInPage(mark: string): boolean {
  const fields = [...document.querySelectorAll('input')].map(({ value }) => value)
  return `${document.body.textContent} ${fields}`.includes(mark)
}

async function findInFiles(page: Page, mark: string): Promise<string[]> {
  await page.goto(process.env.PHONE_PAGE ?? '')
  const { texts, files } = await page.evaluate(() => window.phone.take())
  const contents = Object.values(files).map((url) => Buffer.from(url.replace(/.*,/, ''), 'base64'))
  // The calendar is the phone's: who comes back relies on the reminders in it.
  const isLeft = [JSON.stringify({ ...texts, calendar: '' }), ...contents].some((content) => content.includes(mark))
  return isLeft ? [`${mark} is left in a file`] : []
}

/** What was sent in the name of one with something of another. */
async function findInRequests(server: TestServer, users: User[]): Promise<string[]> {
  const sessions = await server.data<{ key: string; username: string }>('sessions')
  const requests = await server.requests()
  return requests.flatMap(({ path, headers, body, query }) => {
    const speaker = sessions.find(({ key }) => key === headers['x-sessionkey'])?.username
    const others = users.filter(({ username }) => speaker && username !== speaker)
    const sent = JSON.stringify([body, query])
    return others.filter(({ mark }) => sent.includes(mark)).map(({ mark }) => `${path} has sent ${mark} for ${speaker}`)
  })
}

function save(page: Page) {
  return press(page, 'Save')
}

async function fillProspect(page: Page, mark: string) {
  await press(page, 'Add')
  await press(page, 'Add New Prospect')
  await page.getByLabel('Postal/Zip Code').pressSequentially('84000')
  await expect(page.getByRole('combobox', { name: 'City' })).toContainText('Muar')
  await fillForm(page, {
    texts: { 'First Name': mark, 'Last Name': 'Late', 'Mobile No.': '123456789', 'Email Address': 'late@mail.example' },
    choices: {
      ...{ Salutation: 'Dr', 'Marital Status': 'Single', Gender: 'Male', Race: 'Others' },
      ...{ 'Monthly Income': 'RM 15,000 and above', 'Intend to Replace/Purchase Within': '3 to 6 months' },
      ...{ 'Type of Next Purchase': 'First Car', 'Knowing Kavro through': 'Radio' },
    },
    ticks: {
      ...{ 'Are you driving a vehicle currently?': 'No', 'Have you purchase another vehicle': 'No' },
      ...{ 'Interested Models': 'Cemara', 'Would you like to proceed with a test drive?': 'Yes' },
    },
  })
}

async function fillActivity(page: Page, mark: string) {
  await press(page, 'Add')
  await press(page, 'Add Follow-up Reminder')
  await page.getByRole('button', { name: 'Calling Name' }).click()
  await page.getByRole('searchbox', { name: 'Search' }).fill(mark)
  await page.getByRole('listitem').getByRole('button', { name: mark }).first().click()
  await page.getByLabel('Activity', { exact: true }).selectOption('Appointment')
  for (const field of ['Date', 'Time']) {
    await page.getByRole('button', { name: field }).click()
    await page.getByRole('dialog').getByRole('button', { name: 'Save' }).click()
    await expect(page.getByRole('dialog')).toHaveCount(0)
  }
}

async function fillBooking(page: Page, mark: string) {
  await press(page, 'Contacts')
  await page.getByRole('searchbox', { name: 'Contact' }).fill(`${mark} Rosli`)
  await page
    .getByRole('article', { name: `${mark} Rosli` })
    .getByRole('button', { name: 'Add booking' })
    .click()
  await press(page, 'Normal Booking')
  await step(page, 'STEP 1: Booking Details').waitFor()
  await fillSale(page)
  await page.getByRole('checkbox', { name: 'PDPA' }).check()
  await next(page).click()
  await chooseCar(page, 'Rentak')
  await next(page).click()
  await sign(page)
  await page.getByRole('checkbox', { name: 'Terms' }).check()
}

async function submit(page: Page) {
  await press(page, 'Confirm')
  await page.getByRole('dialog', { name: 'Booking', exact: true }).getByRole('button', { name: 'Submit' }).click()
}
