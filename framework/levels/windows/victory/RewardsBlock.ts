import { type Node, Sprite } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import { TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { createBox } from '../../../ui/layout/createBox';
import { Layout } from '../../../ui/layout/Layout';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';
import type { GameBase } from '../../game/GameBase';
import type { RewardKind } from '../../game/levelRewards';
import { RewardView } from './RewardView';
import { rewardsBlockStyle } from './rewardsBlockStyle';

/** With more kinds, the piggy bank isn't shown. */
const MOST_KINDS = 3;

/** Returns the rewards to show: only those that have been paid. */
export function listShownKinds({ rewards, gameMission }: GameBase): RewardKind[] {
  const kinds = (Object.keys(rewards) as RewardKind[]).filter(
    (kind) => kind !== 'background_clover' && (kind !== 'clover' || gameMission?.isRunning()),
  );
  return kinds.length > MOST_KINDS ? kinds.filter((kind) => kind !== 'piggyBank') : kinds;
}

/** Shows the rewards of a won level, each with an offer to enlarge it. */
export class RewardsBlock extends Layout {
  private readonly views: readonly RewardView[];

  constructor(game: GameBase, kinds: readonly RewardKind[]) {
    const { margin, prizesMargin, title } = rewardsBlockStyle;
    const views = kinds.map((kind) => new RewardView(game, kind));
    const prizes = new Layout(views.map(inContainer), { margin: prizesMargin });
    super([title && createTitle(), prizes], { direction: TOP_TO_BOTTOM, margin });
    this.views = views;
  }

  /** Shows gold that the player has got for sharing. Returns false when the level paid no gold. */
  addGold(amount: number): boolean {
    const gold = this.views.find(({ kind }) => kind === 'gold');
    gold?.addBonus(amount);
    return gold !== undefined;
  }
}

/** Creates the title between two lines. */
function createTitle(): Node {
  const { line, margin } = rewardsBlockStyle;
  const createLine = () => (line ? new Sprite(line) : undefined);
  const font = FONTS.VICTORY_REWARDS_TITLE_TEXT ?? FONTS.WINDOW_TEXT!;
  const label = generateOnlyText('messages:VictoryWindowBase.rewards', font);
  return new Layout([createLine(), label, createLine()], { margin });
}

function inContainer(view: RewardView): Node {
  const { container } = rewardsBlockStyle;
  if (!container) return view;
  const { width, height, ...place } = container;
  const box = createBox({ width, height });
  box.addChild(view);
  view.setPositionRound(place);
  return box;
}
