import { expect, test, vi } from 'vitest';
import { Exclamation } from './Exclamation';
import type { GameBase } from './game/GameBase';

test('messages are shown only between the start of a game and its outcome', () => {
  const exclamation = new Exclamation();
  const shown = vi.fn();
  const hide = vi.fn();
  Object.assign(exclamation, { onShowListener: shown, onHideListener: hide });
  exclamation.show('before');
  const game = { onChangeOutcomeListeners: {} } as GameBase;
  exclamation.setGame(game);
  exclamation.show('Super!', 'congratulation');
  game.onChangeOutcomeListeners.exclamation!(1);
  exclamation.disable();
  exclamation.show('after');
  expect(shown.mock.calls).toEqual([['Super!', 'congratulation']]);
  expect(hide).toHaveBeenCalledOnce();
});
