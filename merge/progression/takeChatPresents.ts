import { toArray } from '../../framework/core/toArray';
import type { UnitReward } from '../../framework/data/rewards/Reward';
import { quarvel } from '../../framework/quarvel';
import { showChatPresents } from '../../framework/social/showChatPresents';
import { hasRoom } from '../model/components/hasRoom';
import { Game } from '../model/Game';
import type { Merge } from '../model/Merge';

const COUNTERS = ['Gold', 'Lives', 'Coins', 'Wands', 'Workers', 'Exp'].map((name) => `MenuBar${name}Item`);

/** Shows a present accepted in the support chat. One that doesn't fit now stays in the chat and can be accepted again. */
export function takeChatPresents(): void {
  const { chatPresents } = quarvel;
  const game = Game.currentGame;
  if (!chatPresents) return;
  if (game && !canTake(game, toArray(chatPresents.reward.unit ?? []))) {
    quarvel.chatPresents = undefined;
    return;
  }
  showChatPresents(COUNTERS);
}

function canTake(game: Merge, units: UnitReward[]): boolean {
  const count = units.reduce((sum, { amount = 1 }) => sum + amount, 0);
  if (!hasRoom(game, count)) return false;
  const isKnown = units.every((unit) => game.unitsLibrary.isOpened(unit));
  if (!isKnown) game.onHintMessage('messages:RestartWindow.OnError');
  return isKnown;
}
