import { type Node, Sprite, scaleTo, sequence } from '../../../../engine';
import { Random } from '../../../core/Random';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { quarvel } from '../../../quarvel';
import { animateDelta } from '../../../ui/effects/animateDelta';
import { TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { fitToBox } from '../../../ui/layout/fitToBox';
import { Layout } from '../../../ui/layout/Layout';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';
import { generateTTFText } from '../../../ui/text/generateTTFText';
import type { GameBase } from '../../game/GameBase';
import type { RewardKind } from '../../game/levelRewards';
import { parseOffer } from './parseOffer';
import { RewardBuyButton } from './RewardBuyButton';

export const rewardsBlockStyle = styleTable('VictoryWindowBase', {
  /** Distance between the title and the rewards, and between the rewards. */
  margin: 24,
  prizesMargin: 24,
  background: '@victorywindow#frame#level_victory_reward_bg_png',
  iconSize: { width: 100, height: 100 },
  icons: {
    gold: '@menubar#frame#coin_png',
    exp: '@menubar#frame#exp_png',
    piggyBank: '@victorywindow#frame#piggybank_png',
  } as Partial<Record<RewardKind, string>>,
  /** Heights in a reward view. Without a button, icon and amount are in its middle. */
  rows: { withButton: { icon: 172, amount: 99 }, withoutButton: { icon: 138, amount: 56 }, button: 44 },
  delta: { dy: 60 },
});

/** With more kinds, the piggy bank isn't shown. */
const MOST_KINDS = 3;

/** Offers for each kind; one of them is chosen at random. */
const offers: Partial<Record<RewardKind, readonly string[]>> = {
  clover: ['x2@100', 'x2@200', 'x2@300', 'x3@300', '+10[=]'],
  exp: ['x2@100', 'x2@200', 'x2@300', '+1[=]'],
  gold: ['+30[=]'],
};
const boosterOffers = { match3: ['x3@200', 'x2@100'], others: ['x3@300', 'x3@400', 'x2@100', 'x2@150'] };

/** Returns the rewards to show: only those that have been paid. */
export function listShownKinds({ rewards, gameMission }: GameBase): RewardKind[] {
  const kinds = (Object.keys(rewards) as RewardKind[]).filter(
    (kind) => kind !== 'background_clover' && (kind !== 'clover' || gameMission?.isRunning()),
  );
  return kinds.length > MOST_KINDS ? kinds.filter((kind) => kind !== 'piggyBank') : kinds;
}

/** Returns the offers for a reward that the player can use now. */
export function listOffers(kind: RewardKind, amount: number) {
  const isMatch3 = quarvel.config.type === 'match3';
  const texts = kind === 'booster' ? boosterOffers[isMatch3 ? 'match3' : 'others'] : (offers[kind] ?? []);
  const hasVideos = quarvel.rewardedAdsManager.isAvailable('rewarded');
  return texts
    .map(parseOffer)
    .filter(({ price, isMultiplier }) => (price !== undefined || hasVideos) && (amount > 0 || !isMultiplier));
}

/** Shows the rewards of a won level, each with an offer to enlarge it. */
export class RewardsBlock extends Layout {
  constructor(game: GameBase, kinds: readonly RewardKind[]) {
    const { margin, prizesMargin } = rewardsBlockStyle;
    const font = FONTS.VICTORY_REWARDS_TITLE_TEXT ?? FONTS.WINDOW_TEXT!;
    const views = kinds.map((kind) => createRewardView(game, kind));
    super([generateOnlyText('messages:VictoryWindowBase.rewards', font), new Layout(views, { margin: prizesMargin })], {
      direction: TOP_TO_BOTTOM,
      margin,
    });
  }
}

function createRewardView(game: GameBase, kind: RewardKind): Node {
  const { background, rows, iconSize, delta } = rewardsBlockStyle;
  const view = new Sprite(background);
  const icon = createIcon(game, kind);
  fitToBox(icon, iconSize);
  const amount = generateTTFText(writeAmount(game, kind), FONTS.REWARDS_TEXT!);
  const place = ({ icon: iconY, amount: amountY }: { icon: number; amount: number }) => {
    icon.setPosition(view.width / 2, iconY);
    amount.setPosition(view.width / 2, amountY);
  };
  view.addChild(icon);
  view.addChild(amount);
  const offer = Random.choose(listOffers(kind, game.rewards[kind] ?? 0));
  place(offer ? rows.withButton : rows.withoutButton);
  if (!offer) return view;

  const onGranted = (added: number) => {
    amount.setString(writeAmount(game, kind));
    amount.runAction(sequence(scaleTo(0.2, 1.2), scaleTo(0.2, 1)));
    animateDelta(added, { parent: view, x: amount.x, y: amount.y, dy: delta.dy });
    button.removeFromParent();
    place(rows.withoutButton);
  };
  const button = new RewardBuyButton({ type: kind, game, offer, onGranted });
  button.setPosition(view.width / 2, rows.button);
  view.addChild(button);
  return view;
}

function createIcon({ gameMission, collectedBoosterCell }: GameBase, kind: RewardKind): Node {
  if (kind === 'clover') return new Sprite(gameMission!.entry.icon!);
  if (kind === 'booster') return new Sprite(`@boosters#frame#booster_${collectedBoosterCell?.type}`);
  return new Sprite(rewardsBlockStyle.icons[kind]!);
}

function writeAmount({ rewards }: GameBase, kind: RewardKind): string {
  const isFull = kind === 'piggyBank' && quarvel.piggyBank.isFull();
  return isFull ? 'messages:VictoryWindowBase.piggyBankFull' : String(rewards[kind]);
}
