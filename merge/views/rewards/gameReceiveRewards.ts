import { delay, fadeOut, removeSelf, scaleTo, sequence } from '../../../engine';
import type { Duration, UnitReward } from '../../../framework/data/rewards/Reward';
import { receiveReward } from '../../../framework/data/rewards/receiveReward';
import { runningContent } from '../../../framework/ui/scene/SceneContent';
import type { RewardEntry } from '../../../framework/windows/RewardEntry';
import type { RewardsListComponent } from '../../../framework/windows/RewardsListComponent';
import { Game } from '../../model/Game';
import type { Merge } from '../../model/Merge';
import type { WorkerReward } from '../../model/Purse';
import { getMapView } from '../map/getMapView';

/** Milliseconds between two rewards. */
const GAP = 300;
const LARGE = 1.7;

/**
 * Pays what a window shows into the running game: each reward leaves its place in the list and flies to its counter,
 * and units land on the island. Everything counts at once, however long it flies.
 * Answers the milliseconds until the last one has left.
 */
export function gameReceiveRewards({ list, title }: RewardsListComponent, wait = 0): number {
  const game = Game.currentGame as Merge;
  list.forEach((entry, index) => {
    const start = wait + GAP * index;
    entry.runAction(sequence(delay(start / 1000), fadeOut(0.3)));
    if (entry.key.startsWith('unit_')) receiveUnits(game, entry, start);
    // Energy without end has no counter of its own to fly to.
    else if (entry.key === 'unlimitedLives') receiveReward({ unlimitedLives: entry.reward as Duration });
    else {
      const amount = entry.reward as number | WorkerReward;
      game.addReward(entry.key, amount, entry, { delay: start, beginScale: 1, withoutDelta: true });
    }
  });
  // A title over nothing says nothing.
  title?.runAction(sequence(delay((wait + GAP * (list.length - 1)) / 1000), fadeOut(0.3)));
  return wait + GAP * list.length;
}

/** The picture of a unit grows before it jumps onto the island, where the unit stands already. */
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
