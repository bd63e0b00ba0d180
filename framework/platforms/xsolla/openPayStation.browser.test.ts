import { expect, test, vi } from 'vitest';
import { openPayStation } from './openPayStation';

test('a click beside the payment page closes it once, but not at its opening or during a payment', () => {
  vi.useFakeTimers();
  let isPending = false;
  const onClosed = vi.fn();
  const { frame } = openPayStation('about:blank', { canClose: () => !isPending, onClosed });
  const click = () => {
    document.elementFromPoint(1, 1)!.dispatchEvent(new MouseEvent('click', { bubbles: true }));
    vi.advanceTimersByTime(1000);
  };
  click();
  isPending = true;
  click();
  expect([frame.isConnected, onClosed.mock.calls.length]).toEqual([true, 0]);
  isPending = false;
  click();
  click();
  expect([frame.isConnected, onClosed.mock.calls.length]).toEqual([false, 1]);
});
