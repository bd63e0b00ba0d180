import type { Window } from '../../../ui/window/Window';
import { Lantern } from '../../boosters/Lantern';
import type { Level } from '../../episodes/Level';
import { LanternChangeView } from './LanternChangeView';
import { VictoryChange } from './VictoryChange';

/** The win streak of the lantern. */
export class LanternChange extends VictoryChange {
  constructor(private readonly level: Level) {
    super();
  }

  override isActive(): boolean {
    return Lantern.Get() !== undefined && this.level.wasCurrent;
  }

  override calculateDelta(): number {
    return 1;
  }

  override createView({ window: frame }: Window): LanternChangeView {
    const lantern = Lantern.Get()!;
    const after = lantern.getCurrentStreak();
    const view = new LanternChangeView({ before: lantern.beforeShownProgress || Math.max(0, after - 1), after });
    lantern.beforeShownProgress = after;
    frame!.addChild(view);
    return view;
  }
}
