import { call, forMode, isUprightScreen, type NineSlice, Node, scaleTo, sequence, spawn, timed } from '../../../engine';
import { shortenAmount } from '../../core/shortenAmount';
import { COLORS } from '../../core/styles/COLORS';
import type { Color } from '../../core/styles/Color';
import { FONTS } from '../../core/styles/FONTS';
import { hasPreviewSwitch } from '../../data/hasPreviewSwitch';
import type { ForceConfig } from '../../flow/forces/ForceConfig';
import { quarvel } from '../../quarvel';
import { Button } from '../../ui/buttons/Button';
import { animateDelta } from '../../ui/effects/animateDelta';
import { bounce } from '../../ui/effects/bounce';
import { flightTargets } from '../../ui/effects/flightTargets';
import type { HideHandler } from '../../ui/effects/HideHandler';
import { Layout } from '../../ui/layout/Layout';
import { applyHover } from '../../ui/pointer/applyHover';
import { onClick } from '../../ui/pointer/onClick';
import { SceneDecors } from '../../ui/skins/SceneDecors';
import { createPicture } from '../../ui/spine/createPicture';
import { createScale9Sprite } from '../../ui/sprites/createScale9Sprite';
import { Scale9Rect } from '../../ui/sprites/getScale9Insets';
import { generateTTFText } from '../../ui/text/generateTTFText';
import { tooltipStyle } from '../../ui/tooltip/tooltipStyle';
import { AttentionMark } from '../../ui/widgets/AttentionMark';
import type { MenuBarItem } from '../MenuBarItem';
import { LotteryBadge } from './LotteryBadge';
import { menuBarItemStyle } from './menuBarStyles';

/** A part of a counter's text with an optional colour. */
export interface TextPart {
  text: string;
  color?: Color;
}

/** The view of a counter: an icon and a dark plate with the amount. Gains fly to the icon. */
export class MenuBarItemView extends Node {
  protected readonly background: NineSlice = createScale9Sprite('@menubar#frame#menubar_bg_png', Scale9Rect.TwoPixelXY);
  protected readonly icon: Node;
  /** Parent of the text; it pulses. */
  protected readonly text = new Node();
  private attention?: Node;
  private button?: Button;
  private lottery?: Node;

  constructor(
    readonly item: MenuBarItem,
    plateWidth = menuBarItemStyle.background.width,
  ) {
    super();
    const { icon: image, animation: json } = item.config;
    this.icon = createPicture({ json, image })!;
    for (const part of [this.background, this.text, this.icon]) this.addChild(part);
    this.button = createButton(item);
    if (this.button) this.addChild(this.button);
    this.setWidth(this.overhang + plateWidth);
    SceneDecors.add(this, quarvel.skins.getSlot('menuBarItem', { name: item.config.name }));
    this.updateLottery();
    item.onChangeText = this.createListener((delta) => this.onChangeText(delta));
    item.onShowForce = this.createListener((force) => this.showForce(force)) as typeof item.onShowForce;
    item.onChangeExtras = this.createListener(() => this.updateExtras());
    item.onChangeAttention = this.createListener(() => this.updateAttention());
    this.updateAttention();
    this.listen();
    this.registerTarget(flightTargets, this.item.config.name);
  }

  /** Smallest width of the counter. */
  get minWidth(): number {
    return this.overhang + menuBarItemStyle.background.minWidth;
  }

  /** Width of the icon's part beside the plate. */
  private get overhang(): number {
    return menuBarItemStyle.fullInsideBg ? 0 : this.icon.width / 2;
  }

  setWidth(width: number): void {
    const { background, icon, overhang } = this;
    const { height } = menuBarItemStyle.background;
    this.setContentSize(width, height);
    icon.setPosition(icon.width / 2, height / 2);
    background.setContentSize(width - overhang, height);
    background.setPosition((overhang + width) / 2, height / 2);
    this.placeButton();
    // Flight animations end at the anchor.
    this.setAnchorPoint(icon.x / width, 0.5);
    this.showValue(this.item.getCurrentValue());
  }

  private placeButton(): void {
    const { button, icon } = this;
    const { dx } = menuBarItemStyle.button;
    if (dx === undefined) button?.setPosition(icon.x + icon.width / 2, icon.y - icon.height / 2);
    else button?.setPositionRound({ align: 'right', dx }, { align: 'center' });
  }

  /** Returns the parts of the text. During an animation, `value` is an intermediate one. */
  protected listTextParts(value: number): TextPart[] {
    return [{ text: String(value) }];
  }

  /** `totalScale` scales the second part of the text, the maximum; 0 leaves it out. */
  protected createText(value: number, totalScale = 1): Node {
    const parts = this.listTextParts(value);
    return new Layout(
      (totalScale ? parts : parts.slice(0, 1)).map((part, index) => write(part, index ? totalScale : 1)),
    );
  }

  protected onChangeText(delta: number): void {
    const value = this.item.getCurrentValue();
    this.text.stopAllActions();
    if (!delta) {
      this.text.setScale(1);
      this.showValue(value);
      return;
    }
    const { deltaSound } = this.item.config;
    const { pulse } = menuBarItemStyle;
    if (deltaSound && !hasPreviewSwitch('customCollectAnimation')) quarvel.audio.playSound(deltaSound);
    const count = timed(0.4, (fraction) => this.showValue(Math.round(value - delta * (1 - fraction))));
    const writeChange = call(() => this.writeChange(delta));
    this.text.runAction(spawn(count, sequence(scaleTo(0.2, pulse.scale.text), writeChange, scaleTo(0.2, 1))));
    this.pulseIcon();
  }

  protected writeChange(delta: number): void {
    const { x, y } = this.text;
    const color = delta > 0 ? COLORS.LIFE_GREEN : COLORS.COLOR_RED;
    const font = { ...(FONTS.MENUBAR_TEXT_DELTA ?? FONTS.MENUBAR_TEXT), color };
    animateDelta(delta, { x, y: y + menuBarItemStyle.deltaY, parent: this, font });
  }

  protected pulseIcon(): void {
    const { icon } = this;
    icon.stopAllActions();
    bounce(icon, { scale: menuBarItemStyle.pulse.scale.icon });
  }

  private showValue(value: number): void {
    const { textPadding, crowdedTotal } = menuBarItemStyle;
    const left = this.icon.width + textPadding.left;
    const room = this.width - left - textPadding.right - (this.button ? menuBarItemStyle.button.room : 0);
    let text = this.createText(value);
    for (const scale of forMode(crowdedTotal.scales)) if (text.width > room) text = this.createText(value, scale);
    // All digits of a large amount would be too small to read on an upright phone.
    if (text.width > room && isUprightScreen())
      text = write({ ...this.listTextParts(value)[0], text: shortenAmount(value) });
    text.setScale(Math.min(1, room / text.width));
    this.text.removeAllChildren();
    this.text.addChild(text);
    this.text.setPosition(left + room / 2, this.height / 2);
  }

  /** Shows the counter at once, because it may still be sliding in. */
  private showForce(force: ForceConfig): boolean {
    (this.hideHandler as HideHandler | undefined)?.show({ instant: true });
    return Boolean(quarvel.forces.create(this, force));
  }

  private updateExtras(): void {
    this.updateLottery();
    if (Boolean(this.item.getButton()) === Boolean(this.button)) return;
    this.button?.removeFromParent();
    this.button = createButton(this.item);
    if (this.button) this.addChild(this.button);
    this.setWidth(this.width);
  }

  private updateLottery(): void {
    this.lottery?.removeFromParent();
    this.lottery = undefined;
    if (!this.item.hasLottery() || !LotteryBadge.isActive() || isCoveredByLevel()) return;
    this.lottery = new LotteryBadge();
    this.lottery.setPosition(this.background.x, menuBarItemStyle.lottery.y);
    this.addChild(this.lottery, 1);
  }

  private updateAttention(): void {
    this.attention?.removeFromParent();
    this.attention = undefined;
    if (!this.item.attention) return;
    const { x, y } = menuBarItemStyle.attention;
    this.attention = new AttentionMark('@menubar#frame#menubar_attention_png');
    this.attention.setPosition(this.icon.x + x, this.icon.y + y);
    this.addChild(this.attention, 1);
  }

  private listen(): void {
    const { item } = this;
    const { tooltip: text } = item.config;
    const { below: position } = tooltipStyle.LOCATION;
    const control = `${item.getControlName()}Tooltip`;
    // Register the tooltip first: the click swallows the touch, also on a counter that opens nothing.
    if (text) quarvel.tooltipManager.create(this, { text, position, control, swallowTouches: false });
    onClick(this, () => item.tap(), { useInteractiveScale: item.hasAction() });
    applyHover(this, { filter: () => item.canActionNow() });
  }
}

/** Upright screens have no room for badges above the level of a word game or a game of differences. */
const isCoveredByLevel = () =>
  isUprightScreen() && quarvel.environment.isGameScene() && ['board', 'differences'].includes(quarvel.config.type);

function write({ text, color }: TextPart, scale = 1): Node {
  const font = FONTS.MENUBAR_TEXT!;
  return generateTTFText(text, { ...font, color: color ?? font.color, size: font.size! * scale });
}

/** Forced hints point at this button, if there is one. */
function createButton(item: MenuBarItem): Button | undefined {
  const kind = item.getButton();
  if (!kind) return undefined;
  const frame = `@menubar#frame#${kind === 'plus' ? 'plus_button' : 'menubar_help_button'}`;
  const button_images = { button_png: `${frame}_png`, button_on_png: `${frame}_on_png` };
  const filter = () => item.canActionNow();
  return Object.assign(new Button({ button_images, filter, onClicked: () => item.action() }), { forceTarget: true });
}
