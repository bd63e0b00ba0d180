import { hasPreviewSwitch } from '../../../framework/data/hasPreviewSwitch';
import type { Board } from '../Board';
import type { Cell } from '../Cell';
import { Buildable } from '../components/Buildable';
import { SpecialOffer } from '../components/SpecialOffer';
import { DeferredEffects } from '../DeferredEffects';
import type { Unit } from '../Unit';
import { mergeBonus } from './mergeBonus';

/** Times of the visible effects, in milliseconds after the drop. */
const APPEAR = 200;
const SETTLE = 300;
const ANNOUNCE = 400;
const PRAISE = 600;
const OFFER = 1000;
const SHOW_BUILDING = 1100;

/** Probability of an offer for an ad, where ads are available. */
const ADVERT_CHANCE = 0.3;

/**
 * Merges a group with the dragged unit into units of the next stage. The map changes and is saved at once, animations
 * follow. `group` holds the cells of the new units, the drop cell first.
 */
export function mergeUnits(game: Board, group: Cell[], unit: Unit, target: Unit, preview: boolean): void {
  const { map, counter } = game;
  const consumed = group.map((cell) => map.getUnit(cell.x, cell.y) as Unit);
  const { bonus, keepLast, next } = mergeBonus(target, group.length + (preview ? 0 : 1));
  for (const member of consumed) {
    member.claimPoints();
    member.onMerge(group[0]!);
    member.remove(true);
  }
  if (!preview) {
    // A worker may have finished the unit while the player held it.
    unit.claimPoints();
    unit.remove();
    consumed.unshift(unit);
  }

  const created = group.slice(0, bonus + keepLast).map((cell, place) => {
    const { code, stage } = target;
    return game.place(
      place < bonus ? { code, stage: stage + 1, unbuilt: !hasPreviewSwitch('skipBuildingStage') } : { code, stage },
      cell,
    );
  });
  const offer = placeOffer(game, created[0]!);
  const showsBuilding = !offer && !game.tutorial.isActive();

  counter.setTimeout(() => {
    for (const one of created) {
      map.showUnit(one);
      one.onStartDidMerged();
    }
    game.playMergeSound();
  }, APPEAR);
  for (const one of created) one.didMerged(SETTLE);
  const effects = new DeferredEffects();
  for (const one of created) {
    game.onUnitAvailable(one, effects.whenSeen);
    game.gameEvent('spawn', { unit: one, affected: consumed }, effects.whenSeen);
  }
  game.gameEvent('merge', { affected: consumed }, effects.whenSeen);
  counter.setTimeout(() => effects.release(), ANNOUNCE);
  const isBonusComplete = next > 5 && next === 2 * group.length + 1;
  if (isBonusComplete) counter.setTimeout(() => map.showMergeBonus(created), PRAISE);
  if (offer) {
    counter.setTimeout(() => {
      map.showUnit(offer);
      offer.findComponent(SpecialOffer)?.onAppearance();
    }, OFFER);
  }
  if (showsBuilding) {
    counter.setTimeout(() => {
      const site = created.find((one) => !Buildable.IsBuilt(one));
      if (site) game.onDisplayInfo(site);
    }, SHOW_BUILDING);
  }
}

/** Sometimes offers a second unit of the new kind on a neighbouring cell. */
function placeOffer(game: Board, unit: Unit): Unit | undefined {
  const slot = game.map.findEmptySlot(unit.x, unit.y);
  if (!slot) return undefined;
  const isForAds = SpecialOffer.IsAvailableForAds(unit) && Math.random() <= ADVERT_CHANCE;
  if (!isForAds && !SpecialOffer.IsAvailable(unit)) return undefined;
  return game.place({ code: 'specialoffer', stage: 0, prize: { code: unit.code, stage: unit.stage } }, slot);
}
