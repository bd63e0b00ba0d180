import { Node, Sprite } from '../../../engine';
import { noop } from '../../core/noop';
import { FONTS } from '../../core/styles/FONTS';
import type { FontStyle } from '../../core/styles/FontStyle';
import { overrideStyles } from '../../core/styles/overrideStyles';
import { type StylePatch, styleTable } from '../../core/styles/styles';
import { quarvel } from '../../quarvel';
import { type Direction, HORIZONTAL } from '../layout/arrangeWithMargins';
import { Layout } from '../layout/Layout';
import type { Padding } from '../layout/wrapWithPadding';
import { applyHover } from '../pointer/applyHover';
import { onClick } from '../pointer/onClick';
import { generateTTFText } from '../text/generateTTFText';

export const checkBoxStyle = styleTable('CheckBox', {
  bgImage: '@main#frame#select_friend_checkbox',
  checkImage: '@main#frame#goal_done_sign',
  margin: 10,
  padding: undefined as Padding | undefined,
});

export interface CheckBoxOptions {
  onChange?: (selected: boolean) => void;
  /** With `clickable`, a tap on the label works like one on the box. */
  label?: { text: string; font?: FontStyle; clickable?: boolean };
  styles?: StylePatch<typeof checkBoxStyle>;
  direction?: Direction;
  isSelected?: boolean;
}

/** A check box with an optional label. */
export class CheckBox extends Node {
  private readonly icon: Sprite;
  private readonly onChange: (selected: boolean) => void;
  private selected = false;

  constructor({ onChange = noop, label, styles = {}, direction = HORIZONTAL, isSelected = false }: CheckBoxOptions) {
    super();
    this.onChange = onChange;
    const { bgImage, checkImage, margin, padding } = overrideStyles(checkBoxStyle, styles, { copy: true });
    const box = new Sprite(bgImage);
    this.icon = new Sprite(checkImage);
    this.icon.visible = false;
    box.put(this.icon);
    const caption = label && generateTTFText(label.text, label.font ?? FONTS.WINDOW_TEXT!);
    const row = new Layout([box, caption], { direction, margin, padding });
    this.setContentSize(row.width, row.height);
    this.setAnchorPoint2();
    row.setPosition(row.width / 2, row.height / 2);
    this.addChild(row);
    applyHover(this);
    onClick(label?.clickable ? this : box, () => this.onClick(), { noThrottle: true });
    this.setSelected(isSelected);
  }

  isSelected(): boolean {
    return this.selected;
  }
  setSelected(selected: boolean): void {
    if (selected === this.selected) return;
    this.selected = selected;
    this.icon.visible = selected;
    this.onChange(selected);
  }

  onClick(): void {
    this.setSelected(!this.selected);
    quarvel.audio?.playSound('@main#url#click_effect');
  }
}
