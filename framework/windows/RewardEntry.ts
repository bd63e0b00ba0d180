import { Node } from '../../engine';
import { styleTable } from '../core/styles/styles';
import { type Direction, TOP_TO_BOTTOM } from '../ui/layout/arrangeWithMargins';
import { Layout } from '../ui/layout/Layout';

export const rewardEntryStyle = styleTable('RewardEntry', { margin: 10 });

export interface RewardEntryStyle {
  /** `HORIZONTAL` to place the amount beside the image instead of below it. */
  direction?: Direction;
  /** Distance between image and amount. */
  margin?: number;
}

interface RewardParts {
  /** The kind; for units with family and stage. */
  key: string;
  /** The value to pay. */
  reward: unknown;
  icon: Node;
  /** Undefined for rewards without an amount. */
  text?: Node;
}

/** An entry in a list of rewards: image and amount. */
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
