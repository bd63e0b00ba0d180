import { Node, Sprite } from '../../../engine';
import { noop } from '../../core/noop';
import { FONTS } from '../../core/styles/FONTS';
import { styleTable } from '../../core/styles/styles';
import { quarvel } from '../../quarvel';
import { bundles } from '../../resources/bundles';
import { applyHover } from '../pointer/applyHover';
import { onClick } from '../pointer/onClick';
import { generateTTFText } from '../text/generateTTFText';

export const stateButtonStyle = styleTable('StateButton', {
  off: { x: { dx: 8 }, y: {} },
  on: { x: { dx: -8 }, y: {} },
});

export interface StateButtonOptions {
  off: string;
  on: string;
  onClick?: (state: 0 | 1) => void;
  /** Largest caption width as a fraction of the button's width. */
  fitTo?: number;
}

const frames = () => bundles.switch_state_button?.frames ?? {};

/** A switch with two positions, each with a caption. */
export class StateButton extends Node {
  state: 0 | 1 = 0;
  private readonly states: [Node, Node];
  private readonly labels: ReturnType<typeof generateTTFText>[];
  /** For the caption of the current position, and for the other one. */
  private readonly fonts = [FONTS.SWITCH_BUTTON_ON!, FONTS.SWITCH_BUTTON_OFF!];
  private readonly fitTo: number;

  constructor({ off, on, onClick: onSwitch = noop, fitTo = 0.4 }: StateButtonOptions) {
    super();
    this.fitTo = fitTo;
    const first = new Sprite(frames().switch_state_button);
    const second = new Sprite(frames().switch_state_2_button ?? frames().switch_state_button);
    second.flippedX = !frames().switch_state_2_button;
    this.setContentSize2(first.width, first.height);
    this.setAnchorPoint2();
    this.states = [first, second];
    for (const node of this.states) this.put(node);
    second.visible = false;
    this.labels = [this.addCaption(off, 0), this.addCaption(on, 1)];
    applyHover(this);
    onClick(this, () => {
      quarvel.audio?.playSound('@main#url#click_effect');
      this.setState(this.state === 0 ? 1 : 0);
      onSwitch(this.state);
    });
  }

  /** Moves the switch without calling back. */
  setState(state: 0 | 1): void {
    if (state === this.state) return;
    this.state = state;
    this.states.forEach((node, index) => {
      node.visible = index === state;
    });
    this.labels.forEach((label, index) => {
      label.setFont(this.fonts[index === state ? 0 : 1]!);
      label.fitTo(this.width * this.fitTo);
    });
  }

  private addCaption(text: string, side: 0 | 1): ReturnType<typeof generateTTFText> {
    const holder = new Node();
    holder.setContentSize(this.width / 2, this.height);
    holder.setAnchorPoint(0.5, 0.5);
    holder.setPosition(this.width * (side === 0 ? 0.25 : 0.75), this.height / 2);
    const label = generateTTFText(text, this.fonts[side]!);
    label.fitTo(this.width * this.fitTo);
    label.setPositionRound(side === 0 ? stateButtonStyle.off : stateButtonStyle.on);
    holder.addChild(label);
    this.addChild(holder);
    return label;
  }
}
