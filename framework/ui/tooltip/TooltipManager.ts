import { director, type Listening, listenMouse, listenTouch, Node, type Point } from '../../../engine';
import { accumulate } from '../../core/time/accumulate';
import { quarvel } from '../../quarvel';
import type { HideHandler } from '../effects/HideHandler';
import { type ClickOptions, onClick } from '../pointer/onClick';
import { targetContainPoint } from '../pointer/targetContainPoint';
import { Tooltip, type TooltipOptions } from './Tooltip';
import { tooltipStyle } from './tooltipStyle';

export interface TooltipRegistration extends TooltipOptions, ClickOptions {
  /** Taps outside this part of the node are ignored. */
  clickableArea?: Node;
  /** The hide handler of a node that hides by itself: a tap delays it. */
  hideHandler?: HideHandler;
}

/** Called before all nodes, so that it receives every touch. */
const beforeAll = -1;

/** Shows a tooltip when its node is tapped, and hides it on any other touch. */
export class TooltipManager {
  private active?: Tooltip;
  private readonly listeners = new WeakMap<Node, Listening>();
  /** A tap on a node calls both the global listener and the node's own: decide after both. */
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
    const scene = director.scene!;
    // Covers the node, but has the scale of the bubble: in scaled windows, the distances would be too short.
    const frame = new Node();
    const scale = node.adjustScaleTo(scene);
    frame.setContentSize(node.width * scale, node.height * scale);
    frame.setScale(1 / scale);
    node.addChild(frame);
    frame.addChild(tooltip);
    tooltip.setPositionRound(rewards && position.rewards ? position.rewards : position);
    tooltip.replaceParentSamePlace(scene);
    frame.removeFromParent();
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
