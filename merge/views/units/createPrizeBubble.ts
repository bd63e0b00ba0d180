/*
 * Turns the prizes of a unit into the options of a `PrizeView`, or into nothing when there is
 * nothing to show or the preview switch `hidePrizeView` is on. Taps on the bubble are handed to
 * the unit's own view.
 */
import { hasPreviewSwitch } from '../../../framework/data/hasPreviewSwitch';
import { MakesOrder } from '../../model/components/MakesOrder';
import { PrizeView, type PrizeViewOptions } from './PrizeView';
import type { UnitView } from './UnitView';

/** Creates the bubble with a unit's prizes; undefined when it has none. */
export function createPrizeBubble(view: UnitView, hasLeft: boolean): PrizeView | undefined {
  const content = getContent(view);
  if (!content || hasPreviewSwitch('hidePrizeView')) return undefined;
  return new PrizeView({
    ...content,
    warning: hasLeft,
    attention: view.unit.findComponent(MakesOrder) && '@mergeui#frame#small_ok_exclamation',
    onClick: () => view.handleClick(),
  });
}

/**
 * A list shows its first prize only, and an empty list gives undefined, so no bubble appears.
 */
function getContent({ unit: { prizes } }: UnitView): PrizeViewOptions | undefined {
  if (!prizes) return undefined;
  if (Array.isArray(prizes)) return prizes[0] && { prize: prizes[0] };
  if ('minigame' in prizes) return { sprite: '@merge#frame#pickaxe' };
  return { sprite: `@flying#frame#${prizes.infoViewImage}` };
}
