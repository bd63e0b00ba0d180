import { FONTS } from '../../../core/styles/FONTS';
import { TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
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
    const { margin, prizesMargin } = rewardsBlockStyle;
    const font = FONTS.VICTORY_REWARDS_TITLE_TEXT ?? FONTS.WINDOW_TEXT!;
    const title = generateOnlyText('messages:VictoryWindowBase.rewards', font);
    const views = kinds.map((kind) => new RewardView(game, kind));
    super([title, new Layout(views, { margin: prizesMargin })], { direction: TOP_TO_BOTTOM, margin });
    this.views = views;
  }

  /** Shows gold that the player has got for sharing. Returns false when the level paid no gold. */
  addGold(amount: number): boolean {
    const gold = this.views.find(({ kind }) => kind === 'gold');
    gold?.addBonus(amount);
    return gold !== undefined;
  }
}
