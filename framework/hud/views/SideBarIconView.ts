import { Node, type Placement, removeSelf, Sprite, scaleTo, sequence } from '../../../engine';
import { Random } from '../../core/Random';
import { COLORS } from '../../core/styles/COLORS';
import { FONTS } from '../../core/styles/FONTS';
import { CountDown } from '../../core/time/CountDown';
import { quarvel } from '../../quarvel';
import { convertToGrayScale } from '../../ui/effects/convertToGrayScale';
import { flightTargets } from '../../ui/effects/flightTargets';
import { fitToBox } from '../../ui/layout/fitToBox';
import { applyHover } from '../../ui/pointer/applyHover';
import { onClick } from '../../ui/pointer/onClick';
import { Spine } from '../../ui/spine/Spine';
import { createScale9Sprite } from '../../ui/sprites/createScale9Sprite';
import { Scale9Rect } from '../../ui/sprites/getScale9Insets';
import { generateTTFText } from '../../ui/text/generateTTFText';
import { tooltipStyle } from '../../ui/tooltip/tooltipStyle';
import { AttentionMark } from '../../ui/widgets/AttentionMark';
import { CountDownView } from '../../ui/widgets/CountDownView';
import type { IconState, SideBarIcon } from '../SideBarIcon';
import { LotteryBadge } from './LotteryBadge';
import { showIconProgress } from './showIconProgress';
import { sideBarIconStyle } from './sideBarStyles';

/** Seconds between two animations of an icon. */
const PAUSES = [5, 7, 9, 11, 12];

const frame = (name: string) => `@sidebar#frame#${name}`;

export class SideBarIconView extends Node {
  private readonly background = new Sprite(quarvel.skins.getSlot<string>('iconBg', { image: frame('icon_bg') })!);
  private shown: IconState = {};
  private figure?: Node;
  private lock?: Node;
  private mark?: Node;
  private lottery?: Node;
  private smallImage?: Node;
  private caption?: Node;

  constructor(readonly model: SideBarIcon) {
    super();
    const { background } = this;
    this.setContentSize2(background.width, background.height);
    this.setAnchorPoint2();
    this.put(background);
    const { target } = model.config;
    if (target) this.registerTarget(flightTargets, target);
    this.showState(model.state);
    model.onChangeState = this.createListener((state) => this.showState(state));
    model.onShowProgress = this.createListener((amount) =>
      showIconProgress(this, amount, model.config.progressAnimation),
    );
    // The stored time left is that of the last change.
    model.resetState();
    this.listen();
  }

  /** Updates only the parts that have changed. */
  private showState(state: IconState): void {
    const { shown } = this;
    this.shown = state;
    if (state.picture !== shown.picture || state.locked !== shown.locked) this.showPicture();
    if (state.attention !== shown.attention) this.showMark();
    if (state.lottery !== shown.lottery) this.showLottery();
    if (state.smallImage !== shown.smallImage) this.showSmallImage();
    if (state.title !== shown.title || state.leftTime !== shown.leftTime) this.showCaption();
  }

  private showPicture(): void {
    const { picture, locked } = this.shown;
    this.figure?.removeFromParent();
    this.lock?.removeFromParent();
    this.background.color = COLORS.WHITE.hex;
    const node = typeof picture === 'string' ? new Spine(picture) : picture?.();
    if (!node) return;
    const { scale, maxScale, dy } = sideBarIconStyle.picture;
    fitToBox(node, { width: scale * this.width, height: scale * this.height, maxScale });
    node.setAnchorPoint2();
    this.put(node, { y: dy });
    this.figure = node;
    if (node instanceof Spine) playNowAndThen(node, { isForever: !locked });
    if (locked) this.showLock(node);
  }

  private showLock(picture: Node): void {
    const { x, y, color } = sideBarIconStyle.lock;
    if (color) for (const node of [this.background, picture]) node.color = color.hex;
    else convertToGrayScale(picture);
    this.lock = new Sprite(frame('lock'));
    this.addChild(this.lock, 1);
    this.lock.setPositionRound(x, y);
  }

  private showMark(): void {
    this.mark?.removeFromParent();
    if (!this.shown.attention) return;
    const { x, y } = sideBarIconStyle.mark;
    this.mark = new AttentionMark(frame('attention_png'));
    this.addChild(this.mark, 2);
    this.mark.setPositionRound(x, y);
  }

  private showLottery(): void {
    this.lottery?.removeFromParent();
    this.lottery = this.shown.lottery && LotteryBadge.isActive() ? new LotteryBadge() : undefined;
    this.addExtra(this.lottery, sideBarIconStyle.lottery);
  }

  private showSmallImage(): void {
    this.smallImage?.runAction(sequence(scaleTo(0.2, 0.2), removeSelf()));
    this.smallImage = this.shown.smallImage ? new Sprite(this.shown.smallImage) : undefined;
    this.addExtra(this.smallImage, sideBarIconStyle.smallImage);
    this.smallImage?.setScale(0.3);
    this.smallImage?.runAction(scaleTo(0.2, 1));
  }

  private addExtra(node: Node | undefined, place: Placement): void {
    if (!node) return;
    this.addChild(node, 2);
    node.setPositionRound(place);
  }

  private showCaption(): void {
    const { title, leftTime = 0 } = this.shown;
    this.caption?.removeFromParent();
    if (!title && leftTime <= 0) return;
    const { y, minWidth, maxWidth, height, padding } = sideBarIconStyle.caption;
    const font = FONTS.SIDEBAR_ICON_TEXT!;
    const text = title ? generateTTFText(title, font) : this.createTimer(leftTime);
    text.fitTo(maxWidth - 2 * padding);
    this.caption = createScale9Sprite(frame('icon_text_bg'), Scale9Rect.TwoPixelXY);
    const width = Math.max(minWidth, text.width * text.scaleX + 2 * padding);
    this.caption.setContentSize(width, height);
    this.caption.setPosition(this.width / 2, y);
    this.caption.put(text);
    this.addChild(this.caption, 1);
  }

  private createTimer(leftTime: number): CountDownView {
    const countDown = new CountDown(leftTime, { onFinish: () => this.model.resetState() });
    return new CountDownView(countDown, { font: FONTS.SIDEBAR_ICON_TEXT! });
  }

  private listen(): void {
    onClick(this, () => this.press(), { useInteractiveScale: true });
    applyHover(this);
  }

  private press(): void {
    const { model } = this;
    if (model.state.locked) {
      const bubble = { text: model.getLockedTip(), position: sideBarIconStyle.tip, arrow: tooltipStyle.ARROW.top };
      quarvel.tooltipManager.onClick(this, bubble);
      return;
    }
    quarvel.forces.closeRunningForce();
    quarvel.audio.playSound('@main#url#click_effect');
    model.onPressed();
  }
}

/** Plays the animation at once, and then again after random pauses. */
function playNowAndThen(figure: Spine, { isForever }: { isForever: boolean }): void {
  const play = () => figure.playAsScenery('animation');
  play();
  if (!isForever) return;
  figure.setCompleteListener(() => figure.runAfter(Random.mathChoose(PAUSES)!, play));
}
