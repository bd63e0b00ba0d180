import { toArray } from '../../../framework/core/toArray';
import { Game } from '../../model/Game';
import type { Merge } from '../../model/Merge';
import type { Unit } from '../../model/Unit';
import { equals, type UnitFilter } from '../../model/unitFilters';
import type { Move, MoveOptions } from './Move';

/** Looks for one kind of move on the island as it is now. */
export abstract class MergeAdviceBaseLogic {
  /** Milliseconds until the next look, where the usual pause doesn't suit. */
  readonly period?: number;
  protected readonly targets?: readonly (UnitFilter | string)[];

  constructor(protected readonly options: MoveOptions = {}) {
    this.targets = options.targets === undefined ? undefined : toArray(options.targets);
  }

  abstract findMove(): Move | undefined;

  protected get game(): Merge {
    return Game.currentGame as Merge;
  }

  /** The units that the player can reach: those of the first target, then those of the next. */
  protected listAvailableUnits(): Unit[] {
    const units = this.game.map.listAvailableUnits();
    const { targets } = this;
    return targets ? targets.flatMap((target) => units.filter((unit) => equals(unit, target as UnitFilter))) : units;
  }
}
