import { expect, test, vi } from 'vitest';
import { ONE_MINUTE } from '../core/time/durations';
import { SingleDialog } from './SingleDialog';

vi.useFakeTimers();

const answered = { result: 'cancelled' } as const;
test.each([
  { title: 'is refused while the first can answer', end: () => {}, canOpen: false },
  { title: 'opens after an answer', end: (dialog: SingleDialog) => dialog.answer(answered), canOpen: true },
  {
    title: 'opens when the first has been silent for long',
    end: () => vi.advanceTimersByTime(5 * ONE_MINUTE),
    canOpen: true,
  },
])('a second payment dialog $title', ({ end, canOpen }) => {
  const dialog = new SingleDialog();
  dialog.open(vi.fn(), vi.fn());
  end(dialog);
  const [show, onAnswer] = [vi.fn(), vi.fn()];
  dialog.open(show, onAnswer);
  expect([show.mock.calls.length, onAnswer.mock.calls]).toEqual(canOpen ? [1, []] : [0, [[answered]]]);
});

test("an SDK that can't show its dialog is reported to the player, and doesn't block the next one", async () => {
  const dialog = new SingleDialog();
  const fail = () => {
    throw new Error('SDK');
  };
  vi.spyOn(console, 'log').mockReturnValueOnce();
  const onAnswer = vi.fn();
  await dialog.open(fail, onAnswer);
  expect(onAnswer).toHaveBeenCalledWith({ result: 'failed', error: 'messages:InstantPayments.NotAvailable' });
  const show = vi.fn();
  dialog.open(show, vi.fn());
  expect(show).toHaveBeenCalledOnce();
});
