import type { Node } from '../nodes/Node';
import { beat } from '../time/beat';
import { Action } from './Action';

class SceneryAction extends Action {
  readonly duration: number;
  private waiting = 0;

  constructor(private readonly action: Action) {
    super();
    this.duration = action.duration;
  }

  start(node: Node): void {
    this.waiting = 0;
    this.action.start(node);
  }

  step(seconds: number): number {
    this.waiting += seconds;
    if (!beat.isNow) return -1;
    const passed = this.waiting;
    this.waiting = 0;
    return this.action.step(passed);
  }
}

/** Updates an action only in the frames for scenery (see `beat`). For slow movements of many nodes. */
export const asScenery = (action: Action): Action => new SceneryAction(action);
