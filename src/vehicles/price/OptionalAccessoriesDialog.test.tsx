// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { afterEach, expect, test, vi } from 'vitest'
import { AccessoryDBEnt } from '../../db/vehicles'
import { dialogStack } from '../../qel/ui/QELDialog'
import type { QELListViewBloc } from '../../qel/ui/QELListViewBloc'
import type { OptionalAccessoriesBean } from '../models/OptionalAccessoriesBean'
import { LIAccessory } from './LIAccessory'
import { showOptionalAccessories } from './OptionalAccessoriesDialog'
import { VehiclePricingBean } from './VehiclePricingBean'

const accessory = (id: string): OptionalAccessoriesBean => ({
  ...AccessoryDBEnt.newInstance({ id, description: id, retailPrice: '120.00' }),
  kind: 'OptionalAccessoriesBean',
})

vi.mock('../models/accessoryLists', () => ({ getAccessoriesList: async () => ['Mats', 'Visors'].map(accessory) }))

/** All rows: without a screen, a virtual list has none. */
vi.mock('../../qel/ui/QELAnimatedList', () => ({
  QELAnimatedList: observer(function Rows({ bloc }: { bloc: QELListViewBloc<OptionalAccessoriesBean> }) {
    useEffect(() => {
      bloc.reload()
    }, [bloc])
    return bloc.items.map((bean, index) => (
      <LIAccessory key={bean.id} bean={bean} index={index} list={bloc} onItemClick={() => undefined} />
    ))
  }),
}))

afterEach(cleanup)

test.each([
  ['nothing is changed', '450.00', [], [], null],
  ['one is ticked and unticked', '450.00', [], ['Mats', 'Mats'], null],
  ['one is ticked', '450.00', [], ['Mats'], ['Mats']],
  ['one that is no longer offered is unticked', '0.00', ['Flaps', 'Mats'], ['Flaps'], ['Mats']],
])('when %s, a stored amount of %s beside %j becomes', async (_, amount, selected, taps, expected) => {
  const pricing = new VehiclePricingBean()
  pricing.optionalAccessories = selected.map(accessory)
  pricing.optionalAccessoriesAmount = amount
  const chosen = showOptionalAccessories('M', pricing)
  const dialog = dialogStack.top()
  render(dialog?.content(dialog))
  await act(async () => undefined)
  expect(screen.queryAllByText(/takes their place/)).toHaveLength(amount === '0.00' ? 0 : 1)
  for (const tap of taps) {
    await act(async () => fireEvent.click(screen.getByRole('checkbox', { name: new RegExp(tap) })))
  }
  fireEvent.click(screen.getByRole('button', { name: 'Done' }))
  expect((await chosen)?.map(({ id }) => id) ?? null).toEqual(expected)
})
