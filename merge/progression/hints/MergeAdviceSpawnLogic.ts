import { toArray } from '../../../framework/core/toArray';
import { quarvel } from '../../../framework/quarvel';
import { MakesOrder } from '../../model/components/MakesOrder';
import type { Unit } from '../../model/Unit';
import type { UnitKind } from '../../model/UnitRecord';
import { equals } from '../../model/unitFilters';
import { MergeAdviceBaseLogic } from './MergeAdviceBaseLogic';
import type { Move } from './Move';

/** Windows that give the contents of a unit, by the unit's type. */
const WINDOWS: Record<string, (unit: Unit) => string> = {
  hero: () => 'OrdersWindow',
  chest: () => 'OpenChestWindow',
  unitsshop: (stall) => `shopwindow_tab${stall.getData().tab}`,
};

/** Finds a unit that gives something when tapped: a ripe plant, a chest, a hero with an order, a shop. */
export class MergeAdviceSpawnLogic extends MergeAdviceBaseLogic {
  override findMove(): Move | undefined {
    const unit = this.listAvailableUnits().find((one) => this.givesWanted(one));
    if (!unit) return undefined;
    const { x, y } = unit;
    const hasRoom = this.game.map.findEmptySlot(x, y) !== undefined;
    const window = WINDOWS[unit.getType() ?? '']?.(unit);
    const isInWindow = window !== undefined && quarvel.windows.currentWindow()?.name === window;
    if (!hasRoom && !isInWindow) return undefined;
    return { ...(hasRoom && { cells: [{ x, y }] }), ...(isInWindow && { window: 'spawn' }) };
  }

  private givesWanted(unit: Unit): boolean {
    const type = unit.getType();
    if (type === 'chest' || type === 'unitsshop') return true;
    const prizes = Array.isArray(unit.prizes) ? unit.prizes : type === 'hero' ? listOrdered(unit) : [];
    const wanted = toArray(this.options.prizes ?? []);
    return prizes.length > 0 && wanted.every((kind) => prizes.some((prize) => equals(prize, kind)));
  }
}

/** Returns the reward of a hero's order. A resting hero gets a new order at once, so that the hint needn't wait. */
function listOrdered(hero: Unit): readonly UnitKind[] {
  const maker = hero.findComponent(MakesOrder);
  if (maker?.state === MakesOrder.STATE_EMPTY) maker.order();
  return maker?.recipe?.prize ?? [];
}
