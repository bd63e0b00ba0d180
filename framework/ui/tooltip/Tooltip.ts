import { call, delay, director, Node, removeSelf, type Size, scaleTo, sequence } from '../../../engine';
import { FONTS } from '../../core/styles/FONTS';
import type { Reward } from '../../data/rewards/Reward';
import { quarvel } from '../../quarvel';
import { TOP_TO_BOTTOM } from '../layout/arrangeWithMargins';
import { Layout } from '../layout/Layout';
import { createPlate } from '../sprites/createPlate';
import { createScale9Sprite } from '../sprites/createScale9Sprite';
import { createParagraph } from '../text/createParagraph';
import { TooltipRewardsView } from './TooltipRewardsView';
import { type ArrowStyle, type TooltipPlace, tooltipStyle } from './tooltipStyle';

export interface TooltipOptions {
  text?: string;
  /** Replaces the text. */
  content?: Node;
  rewards?: Reward;
  /** Position relative to the node; above it by default. */
  position?: TooltipPlace;
  size?: Size;
  arrow?: ArrowStyle;
  /** Control name: the bubble is hidden with this control while a flow runs. */
  control?: string;
}

const lifetime = 4;

/** A speech bubble that explains a node. */
export class Tooltip extends Node {
  private readonly bg: Node;

  constructor(
    readonly target: Node,
    private readonly options: TooltipOptions,
  ) {
    super();
    const { position, rewards, arrow, control, size = tooltipStyle.SIZE.medium } = options;
    const { extraWidth, extraHeight } = tooltipStyle.rewards;
    this.setContentSize2(size.width + (rewards ? extraWidth : 0), size.height + (rewards ? extraHeight : 0));
    this.setAnchorPoint2();
    this.bg = createPlate('@tooltip#frame#tooltip_bg_png', this);
    this.put(this.bg);
    const { ARROW, LOCATION } = tooltipStyle;
    this.drawArrow(arrow ?? (position === LOCATION.below ? ARROW.top : ARROW.bottom));
    this.addContent();
    if (control)
      quarvel.metha.registerControl(
        control,
        this.createListener((flag) => (flag ? this.show() : this.hide())),
      );
    else this.show();
  }

  show(): void {
    this.stopAllActions();
    this.setScale(0.2);
    this.runAction(
      sequence(
        call(() => this.stayInside()),
        scaleTo(0.1, 1),
        delay(lifetime),
        call(() => this.hide()),
      ),
    );
  }

  hide(): void {
    this.stopAllActions();
    const letGo = call(() => this.options.content?.removeFromParent({ cleanup: false }));
    this.runAction(sequence(scaleTo(0.2 * this.scaleX, 0), letGo, removeSelf()));
  }

  private drawArrow({ x, y, rotation }: ArrowStyle): void {
    const isBottom = rotation === tooltipStyle.ARROW.bottom.rotation;
    const arrow = createScale9Sprite(
      isBottom ? '@tooltip#frame#tooltip_shadow_arrow_png' : '@tooltip#frame#tooltip_arrow_png',
    );
    arrow.rotation = rotation;
    arrow.setPositionRound(x, y);
    this.addChild(arrow);
  }

  private addContent(): void {
    const { width, height } = this;
    const { padding, offset } = tooltipStyle.content;
    const content = this.options.content ?? this.createText();
    if (this.options.content) {
      const scale = Math.min(
        width / (content.width * content.scaleX + padding),
        height / (content.height * content.scaleY + padding),
      );
      if (scale < 1) content.setScale(content.scaleX * scale, content.scaleY * scale);
    }
    content.setPositionRound(width / 2, height / 2 + offset.y);
    this.bg.addChild(content);
  }

  private createText(): Node {
    const { text = '', rewards } = this.options;
    const { padding } = tooltipStyle.content;
    const box = { width: this.width - padding, height: this.height - padding };
    const label = createParagraph(text, FONTS.TOOLTIP_TEXT!, box);
    if (!rewards) return label;
    return new Layout([label, new TooltipRewardsView(rewards)], {
      direction: TOP_TO_BOTTOM,
      margin: tooltipStyle.rewards.margin,
    });
  }

  /** Moves the bubble inside the scene. Its arrow still points at the node. */
  private stayInside(): void {
    const left = this.x - this.width / 2;
    const right = this.x + this.width / 2 - director.size.width;
    if (left < 0) this.bg.x += tooltipStyle.bgPadding - left;
    else if (right > 0) this.bg.x -= right + tooltipStyle.bgPadding;
  }
}
