import { Node, Sprite } from '../../../../engine';
import { PiggyBankVictoryAnimation } from '../../../ads/views/PiggyBankVictoryAnimation';
import { Messages } from '../../../core/Messages';
import { Random } from '../../../core/Random';
import { FONTS } from '../../../core/styles/FONTS';
import { rewardIcons } from '../../../data/rewards/getDisplayData';
import { Settings } from '../../../data/Settings';
import { MissionAnimationView } from '../../../missions/views/MissionAnimationView';
import { quarvel } from '../../../quarvel';
import { animateDelta } from '../../../ui/effects/animateDelta';
import { popIn } from '../../../ui/effects/popIn';
import { swell } from '../../../ui/effects/swell';
import { fitToBox } from '../../../ui/layout/fitToBox';
import { onClick } from '../../../ui/pointer/onClick';
import { createPicture } from '../../../ui/spine/createPicture';
import { createScale9Sprite } from '../../../ui/sprites/createScale9Sprite';
import { generateTTFText } from '../../../ui/text/generateTTFText';
import type { GameBase } from '../../game/GameBase';
import type { RewardKind } from '../../game/levelRewards';
import { RewardBuyButton } from './RewardBuyButton';
import { listOffers } from './rewardOffers';
import { rewardsBlockStyle } from './rewardsBlockStyle';

/** Largest number of mission items that fly out of the window at once. */
const MOST_ITEMS = 15;

/** One reward of a won level, with an offer to enlarge it. */
export class RewardView extends Node {
  private readonly icon: Node;
  private readonly text;
  /** Gold for sharing, which isn't a reward of the level. */
  private bonus = 0;

  constructor(
    private readonly game: GameBase,
    readonly kind: RewardKind,
  ) {
    super();
    const card = createCard(kind);
    this.setContentSize2(card);
    this.setAnchorPoint2();
    this.put(card);
    this.icon = createIcon(game, kind);
    fitToBox(this.icon, rewardsBlockStyle.iconSize);
    const { showUp, icons } = rewardsBlockStyle;
    this.icon.setScale(this.icon.scaleX * (icons[kind]?.scale ?? 1));
    this.text = generateTTFText(this.writeAmount(), FONTS.REWARDS_TEXT!);
    this.addChild(this.icon);
    this.addChild(this.text);
    const offer = Random.choose(listOffers(kind, game.rewards[kind] ?? 0));
    this.arrange(!!offer);
    if (showUp.background) popIn(card, showUp.background);
    if (showUp.icon) popIn(this.icon, showUp.icon);
    if (showUp.amount) popIn(this.text, showUp.amount);
    if (!offer) return;
    // An advert may end after the window has closed.
    const onGranted = this.createListener((added: number) => this.onGranted(added));
    const button = new RewardBuyButton({ type: kind, game, offer, onGranted });
    button.setPosition(this.width / 2, rewardsBlockStyle.rows.button);
    this.addChild(button);
    if (showUp.button) popIn(button, showUp.button);
    onClick(this, () => button.parent && button.action());
  }

  /** Adds what the player has got for sharing. */
  addBonus(amount: number): void {
    this.bonus += amount;
    this.showGrowth(amount);
  }

  private onGranted(added: number): void {
    this.arrange(false);
    this.showGrowth(added);
    if (this.kind !== 'clover') return;
    const window = quarvel.windows.currentWindow()!;
    const beginPos = window.convertToNodeSpace(this.convertToWorldSpace(this.icon.getPosition()));
    const amount = Math.min(added, MOST_ITEMS);
    MissionAnimationView.show(this.game.getMissionType()!, window, { amount, beginPos, victory: true });
  }

  private showGrowth(added: number): void {
    const { text } = this;
    text.setString(this.writeAmount());
    text.stopAllActions();
    text.runAction(swell(text, { factor: 1.2 }));
    animateDelta(added, {
      font: FONTS.VICTORY_WINDOW_REWARD_DELTA ?? FONTS.WHITE_TEXT,
      parent: this,
      x: text.x,
      y: text.y,
      dy: rewardsBlockStyle.delta.dy,
    });
  }

  private arrange(hasButton: boolean): void {
    const { withButton, withoutButton } = rewardsBlockStyle.rows;
    const { icon, amount } = hasButton ? withButton : withoutButton;
    const { x, y } = rewardsBlockStyle.icons[this.kind]?.offset ?? { x: 0, y: 0 };
    this.icon.setPosition(this.width / 2 + x, icon + y);
    this.text.setPosition(this.width / 2, amount);
  }

  private writeAmount(): string {
    const { kind, bonus, game } = this;
    if (kind === 'piggyBank' && quarvel.piggyBank.isFull()) return 'messages:VictoryWindowBase.piggyBankFull';
    const amount = (game.rewards[kind] ?? 0) + bonus;
    return bonus ? Messages.replace(rewardsBlockStyle.bonusFormat, { amount }) : String(amount);
  }
}

function createCard(kind: RewardKind): Node {
  const { picture, byKind, size } = rewardsBlockStyle.background;
  const look = { ...picture, ...byKind[kind] };
  // Only an image can be stretched.
  const figure = createPicture(size ? { ...look, image: undefined } : look);
  if (figure) return figure;
  const card = createScale9Sprite(look.image!);
  if (size) card.setContentSize2(size);
  return card;
}

function createIcon({ gameMission, collectedBoosterCell }: GameBase, kind: RewardKind): Node {
  const look = rewardsBlockStyle.icons[kind]?.picture ?? {};
  const isStill = quarvel.settings.fpsMode === Settings.FPS_MODE_LOW;
  const own = createPicture(isStill ? { image: look.image } : look);
  if (own) return own;
  if (kind === 'clover') return new Sprite(gameMission!.getIcon()!);
  if (kind === 'booster') return new Sprite(`@reward_icons#frame#${rewardIcons[collectedBoosterCell!.type]}`);
  return new PiggyBankVictoryAnimation();
}
