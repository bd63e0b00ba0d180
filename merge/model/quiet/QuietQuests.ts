import { noop } from '../../../framework/core/noop';

/** Asks nothing of the player; the stored quests stay as they are. */
export class QuietQuests {
  finish = noop;
  processFresh = noop;
  clear = noop;

  constructor(private readonly record?: unknown) {}

  save(): unknown {
    return this.record;
  }

  deleteHeroItemsQuests(_code: string): void {}
}
