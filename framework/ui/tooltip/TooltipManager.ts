import { director, type Listening, listenMouse, listenTouch, type Node, type Point } from '../../../engine';
import { accumulate } from '../../core/time/accumulate';
import { quarvel } from '../../quarvel';
import type { HideHandler } from '../effects/HideHandler';
import { type ClickOptions, onClick } from '../pointer/onClick';
import { targetContainPoint } from '../pointer/targetContainPoint';
import { Tooltip, type TooltipOptions } from './Tooltip';
import { tooltipStyle } from './tooltipStyle';

export interface TooltipRegistration extends TooltipOptions, ClickOptions {
  /** Only taps on this part of the node count. */
  clickableArea?: Node;
  /** Of a node that hides by itself: a tap keeps it longer. */
  hideHandler?: HideHandler;
}

/** Before all nodes, so that every touch is heard. */
const beforeAll = -1;

/** Explains things on the screen: a tap on one opens its bubble, any other touch closes it. */
export class TooltipManager {
  private active?: Tooltip;
  private readonly listeners = new WeakMap<Node, Listening>();
  /** A tap is heard twice, by the screen and by the node: both together decide. */
  private readonly toggle = accumulate(0, () => this.decide());
  private asked?: { node: Node; options: TooltipRegistration };

  constructor() {
    listenTouch(beforeAll, {
      onBegan: () => {
        this.onClick();
        return false;
      },
    });
    listenMouse(beforeAll, { onWheel: () => this.onClick() });
  }

  create(node: Node, options: TooltipRegistration): void {
    this.remove(node);
    const { clickableArea, hideHandler } = options;
    const click = (point: Point) => {
      if (!node.isDisplayed()) return;
      quarvel.forces?.closeRunningForce();
      const isHit =
        !clickableArea ||
        targetContainPoint(clickableArea, clickableArea.convertToNodeSpace(node.convertToWorldSpace(point)));
      if (isHit) this.onClick(node, options);
      hideHandler?.postponeHiding(4000);
    };
    this.listeners.set(node, onClick(node, click, { ...options, noThrottle: true }));
  }

  remove(node: Node): void {
    this.listeners.get(node)?.remove();
    this.listeners.delete(node);
  }

  onClick(node?: Node, options?: TooltipRegistration): void {
    if (node && options) this.asked = { node, options };
    this.toggle();
  }

  hide(): void {
    this.active?.hide();
  }

  show(node: Node, options: TooltipRegistration): void {
    const { position = tooltipStyle.LOCATION.above, rewards } = options;
    const tooltip = new Tooltip(node, options);
    node.addChild(tooltip);
    tooltip.setPositionRound(rewards && position.rewards ? position.rewards : position);
    tooltip.replaceParentSamePlace(director.scene!);
    tooltip.registerCleanupCallback(() => {
      if (this.active === tooltip) this.active = undefined;
    });
    this.active = tooltip;
  }

  private decide(): void {
    const { active, asked } = this;
    this.asked = undefined;
    active?.hide();
    if (asked && asked.node !== active?.target) this.show(asked.node, asked.options);
  }
}
