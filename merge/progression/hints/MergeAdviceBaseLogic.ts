import { toArray } from '../../../framework/core/toArray';
import { getGame } from '../../model/Game';
import type { Merge } from '../../model/Merge';
import type { Unit } from '../../model/Unit';
import { equals, type UnitFilter } from '../../model/unitFilters';
import type { Move, MoveOptions } from './Move';

/** Base of the finders: each looks for one kind of move on the current map. */
export abstract class MergeAdviceBaseLogic {
  /** Milliseconds between two hints; undefined for the default. */
  readonly period?: number;
  protected readonly targets?: readonly (UnitFilter | string)[];

  constructor(protected readonly options: MoveOptions = {}) {
    this.targets = options.targets === undefined ? undefined : toArray(options.targets);
  }

  abstract findMove(): Move | undefined;

  protected get game(): Merge {
    return getGame();
  }

  /** Returns the reachable units that match a target, in the order of the targets. */
  protected listAvailableUnits(): Unit[] {
    const units = this.game.map.listAvailableUnits();
    const { targets } = this;
    return targets ? targets.flatMap((target) => units.filter((unit) => equals(unit, target as UnitFilter))) : units;
  }
}
