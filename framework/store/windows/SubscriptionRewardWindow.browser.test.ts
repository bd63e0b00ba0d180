import { beforeAll, expect, test, vi } from 'vitest';
import { director, Node } from '../../../engine';
import { quarvel } from '../../quarvel';
import { startToolkit } from '../../ui/testing/startToolkit';
import { windowShare } from '../../ui/window/windowShare';
import { SubscriptionRewardWindow } from './SubscriptionRewardWindow';

beforeAll(async () => {
  director.pause();
  await startToolkit({ width: 1334, height: 750 });
});

test.each([
  ['a paid reward is posted', true],
  ["a reward that the full island can't take isn't posted", false],
])('%s', (_title, hasRoom) => {
  const onWindowClose = vi.fn();
  windowShare.createCheckBox = () => Object.assign(new Node(), { updateState: vi.fn(), onWindowClose });
  const give = vi.fn();
  quarvel.metha.showControlsWhileFocused = vi.fn();
  Object.assign(quarvel, {
    flags: {},
    eventLogger: { logEvent: vi.fn() },
    lives: { give },
    subscription: { calcReward: () => ({ energy: 100 }), getReward: () => hasRoom },
  });
  quarvel.windows.open(SubscriptionRewardWindow).close();
  expect([give.mock.calls.length, onWindowClose.mock.calls.length]).toEqual(hasRoom ? [1, 1] : [0, 0]);
});
