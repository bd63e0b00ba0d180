import { noop } from '../../../framework/core/noop';
import { Game } from '../Game';
import type { Merge } from '../Merge';
import { type MapUnit, readMapUnit } from '../readMapUnit';

/** An island without fog: everything lies open, and what was opened before stays in the record. */
export class QuietFogs {
  /** What the level puts on the island, column by column. */
  readonly fakeUnits: MapUnit[];
  /** The blocks that are still closed, by id. */
  readonly blocks: Record<string, { open(): void }> = {};

  calcFogStates = noop;
  onChangeWandsAmount = noop;
  onChangeGameLevel = noop;
  updateBlockedGrounds = noop;

  constructor(private readonly opened: string[]) {
    const { field } = (Game.currentGame as Merge).levelContent;
    this.fakeUnits = field.map(readMapUnit).sort((a, b) => a.x - b.x || a.y - b.y);
  }

  save(): string[] {
    return this.opened;
  }
}
