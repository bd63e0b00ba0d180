import { expect, test, vi } from 'vitest';
import { makeServices } from '../data/testing/makeServices';
import { OpenOrders } from './OpenOrders';

test('orders of another device are added once, and all but the latest can be dropped', async () => {
  makeServices();
  const phone = new OpenOrders();
  phone.add('gold500', 'a');
  vi.advanceTimersByTime(1000);
  makeServices();
  const computer = new OpenOrders();
  computer.add('gold1800', 'b');
  for (let time = 0; time < 2; time++) computer.updateInfo(JSON.parse(JSON.stringify(phone.getInfo())));
  const findPaid = async () => (await computer.findPaid(async () => true)).map(({ id }) => id);
  expect(await findPaid()).toEqual(['b', 'a']);
  computer.keepLatest();
  expect(await findPaid()).toEqual(['b']);
});
