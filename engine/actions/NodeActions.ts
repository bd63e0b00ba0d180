import type { Node } from '../nodes/Node';
import { FrameList } from '../time/FrameList';
import type { Action } from './Action';

const active = new FrameList<NodeActions>((actions, seconds) => actions.step(seconds));

/** The actions that one node is doing. They stand still while the node is outside the running scene. */
export class NodeActions {
  static step = (seconds: number): void => active.run(seconds);

  private readonly list: Action[] = [];
  private stepping = false;

  constructor(private readonly node: Node) {}

  get count(): number {
    return this.list.length;
  }

  run(action: Action): void {
    if (this.list.includes(action)) throw new Error('The node is doing this action already');
    action.start(this.node);
    this.list.push(action);
    if (this.node.running) active.add(this);
  }

  stop(action: Action): void {
    const place = this.list.indexOf(action);
    if (place < 0) return;
    // While the list is being walked, places must not move.
    if (this.stepping) this.list[place] = stopped;
    else this.list.splice(place, 1);
  }

  stopAll(): void {
    if (this.stepping) this.list.fill(stopped);
    else this.list.length = 0;
  }

  find(tag: number): Action | undefined {
    return this.list.find((action) => action.tag === tag && action !== stopped);
  }

  pause(): void {
    active.delete(this);
  }

  resume(): void {
    if (this.list.length > 0) active.add(this);
  }

  step(seconds: number): void {
    const { list } = this;
    this.stepping = true;
    // What starts during the walk gets its first step in the next frame.
    const length = list.length;
    try {
      for (let i = 0; i < length; i++) {
        const action = list[i]!;
        if (action !== stopped && action.step(seconds) >= 0 && list[i] === action) list[i] = stopped;
      }
    } finally {
      this.stepping = false;
      this.forgetStopped();
    }
  }

  private forgetStopped(): void {
    const { list } = this;
    let end = 0;
    for (let i = 0; i < list.length; i++) if (list[i] !== stopped) list[end++] = list[i]!;
    list.length = end;
    if (end === 0) active.delete(this);
  }
}

/** Stands in the list for an action that has ended during the walk. */
const stopped: Action = { tag: Number.NaN, duration: 0, start: () => {}, step: () => 0 };
