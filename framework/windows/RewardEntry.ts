import { Node } from '../../engine';
import { styleTable } from '../core/styles/styles';
import { type Direction, TOP_TO_BOTTOM } from '../ui/layout/arrangeWithMargins';
import { Layout } from '../ui/layout/Layout';

export const rewardEntryStyle = styleTable('RewardEntry', { margin: 10 });

export interface RewardEntryStyle {
  /** `HORIZONTAL`: the amount stands beside its picture, not below it. */
  direction?: Direction;
  /** Between the two. */
  margin?: number;
}

interface RewardParts {
  /** The kind; units are told apart by family and stage. */
  key: string;
  /** What is paid. */
  reward: unknown;
  icon: Node;
  /** Some things are not counted. */
  text?: Node;
}

/** One reward of a list: its picture and how much of it there is. */
export class RewardEntry extends Layout {
  readonly key: string;
  readonly reward: unknown;
  readonly icon: Node;
  readonly text: Node;

  constructor({ key, reward, icon, text = new Node() }: RewardParts, style: RewardEntryStyle = {}) {
    const { direction = TOP_TO_BOTTOM, margin = rewardEntryStyle.margin } = style;
    super([icon, text], { direction, margin });
    this.key = key;
    this.reward = reward;
    this.icon = icon;
    this.text = text;
  }
}
