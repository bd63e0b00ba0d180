/*
 * Keeps the actions of one node and advances them frame by frame. The shared list `active` holds
 * the instances with work to do; the static `step` runs it, which calls `step` on each instance
 * and so on each of its actions. `run` and `resume` enter an instance there, while `pause` and an
 * emptied list take it out.
 */
import { engineHooks } from '../hooks';
import type { Node } from '../nodes/Node';
import { FrameList } from '../time/FrameList';
import type { Action } from './Action';

const active = new FrameList<NodeActions>((actions, seconds) => actions.step(seconds));

/** The running actions of one node. They pause while the node is outside the running scene. */
export class NodeActions {
  static step = (seconds: number): void => active.run(seconds);

  /** Undefined entries are actions that ended during the iteration. */
  private readonly list: (Action | undefined)[] = [];
  private isStepping = false;
  private hasGaps = false;

  constructor(private readonly node: Node) {}

  get count(): number {
    return this.list.reduce((count, action) => (action ? count + 1 : count), 0);
  }

  run(action: Action): void {
    if (action.node) {
      engineHooks.report(new Error('An action can serve only one node at a time'));
      action.node.stopAction(action);
    }
    action.node = this.node;
    action.start(this.node);
    this.list.push(action);
    if (this.node.running) active.add(this);
  }

  stop(action: Action): void {
    const place = this.list.indexOf(action);
    if (place >= 0) this.drop(place);
  }

  stopAll(): void {
    // Goes backwards because each drop outside a step closes its gap at once and moves later
    // entries down. A forward loop would skip every second action.
    for (let i = this.list.length - 1; i >= 0; i--) this.drop(i);
  }

  find(tag: number): Action | undefined {
    return this.list.find((action) => action?.tag === tag);
  }

  pause(): void {
    active.delete(this);
  }

  resume(): void {
    if (this.list.length > 0) active.add(this);
  }

  step(seconds: number): void {
    const { list } = this;
    this.isStepping = true;
    // Actions that start during the iteration get their first step in the next frame.
    const length = list.length;
    for (let i = 0; i < length; i++) {
      const action = list[i];
      if (!action) continue;
      if (hasEnded(action, seconds) && list[i] === action) this.drop(i);
    }
    this.isStepping = false;
    if (this.hasGaps) this.closeGaps();
  }

  /**
   * Clears the owner, so the action can be run again, and empties its place. During a step the gap
   * stays open, because moving entries would make the loop in `step` skip some.
   */
  private drop(place: number): void {
    const action = this.list[place];
    if (action) action.node = undefined;
    this.list[place] = undefined;
    this.hasGaps = true;
    if (!this.isStepping) this.closeGaps();
  }

  private closeGaps(): void {
    const { list } = this;
    let end = 0;
    // Moves the remaining actions forward in their order: `[a, undefined, c]` becomes `[a, c]`
    // with length 2.
    for (let i = 0; i < list.length; i++) if (list[i]) list[end++] = list[i];
    list.length = end;
    this.hasGaps = false;
    if (end === 0) active.delete(this);
  }
}

/** Ends an action that throws, so that the others continue. */
function hasEnded(action: Action, seconds: number): boolean {
  try {
    return action.step(seconds) >= 0;
  } catch (error) {
    engineHooks.report(error as Error);
    return true;
  }
}
