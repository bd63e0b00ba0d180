import { delay, fadeOut, removeSelf, scaleTo, sequence } from '../../../engine';
import type { Duration, UnitReward } from '../../../framework/data/rewards/Reward';
import { receiveReward } from '../../../framework/data/rewards/receiveReward';
import { runningContent } from '../../../framework/ui/scene/SceneContent';
import type { RewardEntry } from '../../../framework/windows/RewardEntry';
import type { RewardsListComponent } from '../../../framework/windows/RewardsListComponent';
import { getGame } from '../../model/Game';
import type { Merge } from '../../model/Merge';
import type { WorkerReward } from '../../model/Purse';
import { getMapView } from '../map/getMapView';

/** Milliseconds between two rewards. */
const GAP = 300;
const LARGE = 1.7;

/**
 * Pays a window's rewards into the running game. Amounts count at once; their icons then fly from the list to the
 * counters, and units land on the island.
 * Returns the milliseconds until the last icon has left the list.
 */
export function gameReceiveRewards({ list, title }: RewardsListComponent, wait = 0): number {
  const game = getGame();
  list.forEach((entry, index) => {
    const start = wait + GAP * index;
    entry.runAction(sequence(delay(start / 1000), fadeOut(0.3)));
    if (entry.key.startsWith('unit_')) receiveUnits(game, entry, start);
    // Unlimited energy has no counter of its own.
    else if (entry.key === 'unlimitedLives') receiveReward({ unlimitedLives: entry.reward as Duration });
    else {
      const amount = entry.reward as number | WorkerReward;
      game.addReward(entry.key, amount, entry, { delay: start, beginScale: 1, withoutDelta: true });
    }
  });
  // The list is empty now: hide its title too.
  title?.runAction(sequence(delay((wait + GAP * (list.length - 1)) / 1000), fadeOut(0.3)));
  return wait + GAP * list.length;
}

/** Enlarges the unit's icon and lets it jump to the cell where the model has already placed the unit. */
function receiveUnits(game: Merge, { icon, reward }: RewardEntry, start: number): void {
  const { code, stage, amount = 1 } = reward as UnitReward;
  const grow = (start + 200) / 1000;
  icon.replaceParentSamePlace(runningContent()!, { keepScale: true });
  icon.zOrder = 1000;
  const startScale = (LARGE / icon.scaleX) * icon.adjustScaleTo(getMapView().animations);
  icon.runAction(sequence(delay(0.4), scaleTo(grow, LARGE), delay(0.2), removeSelf()));
  const units = Array.from({ length: amount }, () => game.createUnit({ code, stage }));
  const flight = { startScale, startAnchors: { x: 0.5, y: 0.5 }, delay: 400 + 1000 * grow };
  game.spawn(units, icon, { fromNode: true, ...flight });
}
