import { type ByMode, call, delay, forMode, type Node, scaleTo, sequence } from '../../../engine';
import { doubleReward } from '../../core/doubleReward';
import { FONTS } from '../../core/styles/FONTS';
import type { FontStyle } from '../../core/styles/FontStyle';
import { overrideStyles } from '../../core/styles/overrideStyles';
import { type StylePatch, styleTable } from '../../core/styles/styles';
import { calcPaidReward } from '../../data/rewards/calcPaidReward';
import type { Reward } from '../../data/rewards/Reward';
import { receiveReward } from '../../data/rewards/receiveReward';
import { quarvel } from '../../quarvel';
import { bounce } from '../../ui/effects/bounce';
import { TOP_TO_BOTTOM } from '../../ui/layout/arrangeWithMargins';
import { Layout } from '../../ui/layout/Layout';
import { wrapWithPadding } from '../../ui/layout/wrapWithPadding';
import { Spine } from '../../ui/spine/Spine';
import { generateOnlyText } from '../../ui/text/generateOnlyText';
import { Window, type WindowOptions } from '../../ui/window/Window';
import { listRewardBundles, RewardsListComponent } from '../RewardsListComponent';
import { rewardsInGame } from './rewardsInGame';

export const rewardWindowStyle = styleTable('RewardWindow', {
  /** Distance between the rewards and the text. */
  margin: 30,
  /** More rows would move the title below the counters. */
  list: { padding: { x: 100, y: 50 }, offsetY: 0, maxRows: [3, 2, 2] as ByMode<number> },
  animation: { json: '@main#json#reward_spine_json', x: 0, y: 0, scale: 0.75 },
  minWidth: 600,
  minHeight: 700,
});

type FrameOptions = Pick<
  WindowOptions,
  'title' | 'name' | 'minWidth' | 'minHeight' | 'noBackground' | 'notCloseByTouchInShadow'
>;

export interface RewardWindowOptions extends FrameOptions {
  reward: Reward;
  /** True when the player has this reward already: the window only shows it. */
  isPaid?: boolean;
  /** A text above the rewards. */
  heading?: string;
  /** A text below the rewards, and its width. */
  text?: string;
  textWidth?: number;
  buttonText?: string;
  /** Animation behind the rewards; false for none. */
  animation?: string | false;
  titleFont?: FontStyle;
  sound?: string;
  /** Names the reward in posts by its text "RewardWindow.…"; false for rewards that aren't shared. */
  rewardName?: string | false;
  /** True to leave the payment out of the statistics of earned rewards. */
  silent?: boolean;
  styles?: StylePatch<typeof rewardWindowStyle>;
  /** Called synchronously with the payment. Mark the source as rewarded here, so that one save contains both. */
  onTaken?: () => void;
  /** Called when the window has closed and the reward is paid. */
  callback?: () => void;
}

/** Shows a reward and pays it when the window is closed. */
export class RewardWindow extends Window {
  /** The unpaid reward. */
  reward?: Reward;
  rewardsList!: RewardsListComponent;
  protected readonly style: typeof rewardWindowStyle;
  private animation?: Spine;

  constructor(protected readonly options: RewardWindowOptions) {
    super();
    this.reward = options.isPaid ? options.reward : calcPaidReward(options.reward);
    this.style = overrideStyles(rewardWindowStyle, options.styles ?? {}, { copy: true });
  }

  // For subclasses

  /** Returns further buttons for the bottom. */
  protected getButtons(): Node[] {
    return [];
  }
  protected onReceiveReward(): void {
    this.options.onTaken?.();
  }

  /** Durations stay as they are, so a gift of unlimited lives can't be doubled. */
  protected canDouble(): boolean {
    const { gold, exp, stars, lives, boosters } = this.reward ?? {};
    return Boolean(gold || exp || stars || lives || boosters);
  }
  /** Doubles the unpaid reward, and shows it without further buttons. A player who has posted isn't asked again. */
  protected double(): void {
    if (!this.reward) return;
    doubleReward(this.reward);
    const { share } = this.windowOptions;
    this.windowOptions = { ...this.windowOptions, buttons: [], share: this.shareBox && share };
    this.rebuild();
  }

  protected override listBundles(): string[] {
    return ['reward_icons', ...listRewardBundles(this.reward ?? {})];
  }

  protected override onWindowLoaded(): void {
    const { options, style } = this;
    const { title = 'messages:RewardWindow.title', name = 'rewardwindow', buttonText = 'messages:Claim' } = options;
    const { rewardName = 'default' } = options;
    super.onWindowLoaded({
      sound: false,
      title: options.titleFont && typeof title === 'string' ? { text: title, font: options.titleFont } : title,
      name,
      content: () => this.createContent(),
      contentOffsetY: style.list.offsetY,
      minWidth: options.minWidth ?? style.minWidth,
      minHeight: options.minHeight ?? style.minHeight,
      button: { text: buttonText, onPressed: () => this.close() },
      buttons: this.getButtons(),
      closeButton: false,
      noBackground: options.noBackground,
      notCloseByTouchInShadow: options.notCloseByTouchInShadow,
      share: rewardName !== false && {
        shareId: 'reward',
        toReplace: { rewardName: `messages:RewardWindow.${rewardName}` },
      },
      onClose: () => {
        const { starChest, windows } = quarvel;
        if (starChest && !starChest.locked) windows.open('StarChestWindow');
        options.callback?.();
      },
    });
  }

  protected override onShow(): void {
    const { sound = '@main#url#reward_window_effect' } = this.options;
    const play = call(() => {
      if (this.visible) quarvel.audio.playSound(sound);
    });
    this.runAction(sequence(delay(0.1), play));
    this.animation?.setScale(0);
    this.animation?.runAction(scaleTo(0.5, this.style.animation.scale));
  }

  /** Pays before the window below is shown again, which may list the reward. */
  override beforeCloseAnimation(next: () => void): void {
    rewardsInGame.pay(this, () => {
      this.receiveReward();
      next();
    });
  }

  /** Returns the reward once. The caller must pay it synchronously. */
  takeReward(): Reward | undefined {
    const { reward } = this;
    this.reward = undefined;
    if (!reward || this.options.isPaid) return undefined;
    this.onReceiveReward();
    return reward;
  }

  /** Pays the reward if no game has taken it. */
  protected receiveReward(): void {
    const reward = this.takeReward();
    if (reward) receiveReward(reward, { silent: this.options.silent });
  }

  private createContent(): Node {
    const { style, options } = this;
    const { margin, list } = style;
    this.rewardsList = new RewardsListComponent(this.reward!, {
      font: FONTS.REWARD_WINDOW_REWARDS_TEXT,
      maxRows: forMode(list.maxRows),
    });
    for (const entry of this.rewardsList.list) bounce(entry, { scale: 1.3, seconds: 0.2 });
    this.addAnimation();
    const rewards = wrapWithPadding(this.rewardsList, list.padding);
    const heading = options.heading ? this.createText(options.heading) : undefined;
    const text = options.text ? this.createText(options.text) : undefined;
    return new Layout([heading, rewards, text], { direction: TOP_TO_BOTTOM, margin });
  }

  private addAnimation(): void {
    const { rewardsList, options, style } = this;
    const { json, x, y, scale } = style.animation;
    if (options.animation === false) return;
    this.animation = new Spine(options.animation ?? json);
    this.animation.setIdle('animation');
    this.animation.setScale(scale);
    rewardsList.put(this.animation, { x, y }, -1);
  }

  private createText(text: string): Node {
    const label = generateOnlyText(text, FONTS.REWARD_WINDOW_TEXT ?? FONTS.WINDOW_TEXT!);
    if (this.options.textWidth) label.setDimensions(this.options.textWidth);
    label.setHorizontalAlignment('center');
    return label;
  }
}
