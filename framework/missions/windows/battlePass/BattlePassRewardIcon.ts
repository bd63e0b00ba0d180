import {
  call,
  delay,
  ease,
  easeInOut,
  moveBy,
  Node,
  repeatForever,
  rotateBy,
  Sprite,
  sequence,
} from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import { calcPaidReward } from '../../../data/rewards/calcPaidReward';
import type { Reward } from '../../../data/rewards/Reward';
import { quarvel } from '../../../quarvel';
import { Button } from '../../../ui/buttons/Button';
import { bounce } from '../../../ui/effects/bounce';
import { fitToBox } from '../../../ui/layout/fitToBox';
import { createPlate } from '../../../ui/sprites/createPlate';
import { RewardsListComponent } from '../../../windows/RewardsListComponent';
import { rewardsInGame } from '../../../windows/reward/rewardsInGame';
import type { BattlePass } from '../../BattlePass';
import { passRewardIconStyle as style } from './battlePassStyles';

export interface PassReward {
  level: number;
  premium: boolean;
}

type State = 'locked' | 'premium_required' | 'fresh' | 'gained';

/** A reward on the track, with a claim button, a check mark or a lock hint. */
export class BattlePassRewardIcon extends Node {
  static createIconsFromRewardsList(reward: Reward, place: PassReward): BattlePassRewardIcon[] {
    const { list } = new RewardsListComponent(calcPaidReward(reward), { font: FONTS.BATTLEPASS_REWARD_TEXT });
    return list.map(({ icon, text }) => new BattlePassRewardIcon(icon, text, place));
  }

  button?: Button;
  /** Parts that depend on the state; rebuilt by `updateState`. */
  private extras = new Node();
  private light?: Node;
  /** The light card behind a reward on the track. */
  private card?: Node;

  constructor(
    private readonly image: Node,
    private readonly text: Node,
    readonly place: PassReward,
  ) {
    super();
    this.setContentSize2(style.size);
    this.setAnchorPoint(0.5, 0.5);
    image.removeFromParent({ cleanup: false });
    text.removeFromParent({ cleanup: false });
    fitToBox(image, style.image);
    image.setPosition(this.width / 2, style.image.y);
    fitToBox(text, { ...style.text, maxScale: text.scaleX });
    text.setPosition(this.width / 2, style.text.y);
    this.addChild(image, 1);
    this.addChild(text, 2);
  }

  updateState(pass: BattlePass, shownLevel: number): void {
    const state = findState(pass, this.place, shownLevel);
    const { image } = this;
    quarvel.tooltipManager.remove(this);
    this.extras.removeFromParent();
    this.light?.removeFromParent();
    this.light = undefined;
    this.extras = new Node();
    this.addChild(this.extras, 3);
    this.button = undefined;
    image.stopAllActions();
    const drop = state === 'locked' ? style.locked.drop : 0;
    image.y = style.image.y - drop;
    this.text.y = style.text.y - drop;
    this.placeCard(style.card.y - drop);
    image.rotation = 0;
    this.dim(state === 'locked');
    if (state === 'locked') this.explainLock();
    else if (state === 'gained') this.addCheck();
    else this.addButton(pass);
    if (state === 'fresh') this.shine(pass);
  }

  private placeCard(y: number): void {
    if (!this.card) {
      this.card = createPlate('@battle_pass#frame#small_tile', style.card);
      this.addChild(this.card, -1);
    }
    this.card.setPosition(this.width / 2, y);
  }

  private dim(isLocked: boolean): void {
    const { opacity, color, textOpacity } = style.locked;
    this.image.opacity = isLocked ? opacity : 255;
    this.image.color = isLocked ? color : 0xffffff;
    this.text.opacity = isLocked ? textOpacity : 255;
  }

  /** Animates the unlocking, after the level has been completed. */
  openAnimation(): void {
    bounce(this, { scale: 1.2, seconds: 0.2 });
    const { button } = this;
    if (!button) return;
    button.visible = false;
    this.runAfter(0.4, () => {
      button.visible = true;
    });
  }

  private explainLock(): void {
    const { x, y, scale } = style.locked.sign;
    const lock = new Sprite('@battle_pass#frame#lock');
    lock.setScale(scale);
    lock.setPosition(x, y);
    this.extras.addChild(lock);
    quarvel.tooltipManager.create(this, {
      text: 'messages:BattlePassWindow.moreStarsToolTip',
      swallowTouches: false,
      ignoreOnTouchMoved: true,
      ignoreOnTouchMovedThreshold: 10,
    });
  }

  private addCheck(): void {
    const check = new Sprite('@battle_pass#frame#checkmark');
    check.setScale(style.check.scale);
    check.setPosition(this.width / 2, style.check.y);
    this.extras.addChild(check);
  }

  private addButton(pass: BattlePass): void {
    const { width, height, y } = style.button;
    this.button = new Button({
      button_png: '@battle_pass#frame#claim_button',
      button_on_png: '@battle_pass#frame#claim_button_on',
      width,
      height,
      // A long caption must not reach into the next column.
      maxWidth: style.card.width,
      text: 'messages:Claim',
      swallowTouches: false,
      ignoreOnTouchMoved: true,
      onClicked: () => this.claimReward(pass),
    });
    this.button.setPosition(this.width / 2, y);
    this.extras.addChild(this.button);
  }

  /** Makes the reward glow, float and sometimes nod. With more claimable rewards, each nods less often. */
  private shine(pass: BattlePass): void {
    this.light = rewardsInGame.createLight();
    this.light.setScale(style.shineScale);
    this.light.setPosition(this.width / 2, style.image.y);
    this.addChild(this.light);
    const rise = ease(moveBy(3, 0, style.rise), easeInOut(2));
    const sink = ease(moveBy(1.5, 0, -style.rise), easeInOut(2));
    const nod = call(() => {
      if (Math.random() < 0.7 / pass.countAvailableRewards())
        this.image.runAction(sequence(...[10, -10, 10, -10].map((angle) => rotateBy(0.25, angle))));
    });
    this.image.runAction(sequence(delay(1.5 * Math.random()), repeatForever(sequence(rise, nod, sink))));
  }

  private claimReward(pass: BattlePass): void {
    const { level, premium } = this.place;
    if (premium && !pass.hasPremium()) {
      quarvel.windows.open('BattlePassBuyTicketWindow', pass);
      return;
    }
    const reward = pass.findReward(level, premium);
    if (reward) quarvel.windows.open('RewardWindow', { reward, onTaken: () => pass.take(level, premium) });
  }
}

function findState(pass: BattlePass, { level, premium }: PassReward, shownLevel: number): State {
  if (level >= shownLevel) return 'locked';
  if (!pass.hasReward(level, premium)) return 'gained';
  return premium && !pass.hasPremium() ? 'premium_required' : 'fresh';
}
