import { forMode, Node, type Rect } from '../../../engine';
import { noop } from '../../core/noop';
import { quarvel } from '../../quarvel';
import { Button } from '../../ui/buttons/Button';
import { bounce } from '../../ui/effects/bounce';
import type { SceneContent } from '../../ui/scene/SceneContent';
import { BaseWindow } from '../../ui/window/BaseWindow';
import { MinimalDialogue } from '../dialogues/MinimalDialogue';
import { FingerView } from './FingerView';
import type { ForceConfig } from './ForceConfig';

/** Interval of the check whether the control still exists, in milliseconds. */
const WATCH = 5000;
/** Above the windows and the raised shadow. */
const Z_ORDER = 31;

export interface ForceOptions {
  /** Scale of the hand. */
  scale?: number;
  /** Further rectangles in the running scene that the speech bubble must not cover. */
  rects?: readonly Rect[];
  /** Further nodes to lift above the shadow. */
  highlights?: readonly Node[];
}

/** A node above the shadow, with its original parent. */
interface Lifted {
  node: Node;
  home: Node;
  holder: Node;
}

/**
 * The overlay of a forced hint. It lifts one control above the shadow, so that only this control can be pressed. A hint
 * without a control only shows its text.
 */
export class Force extends BaseWindow {
  override readonly isForce = true;
  override readonly windowForce: boolean;
  private lifted: Lifted[] = [];
  /** The hand and the speech bubble. */
  private signs: Node[] = [];
  private watch?: ReturnType<typeof setInterval>;

  constructor(
    private readonly element: Node | undefined,
    private readonly config: ForceConfig,
    private readonly options: ForceOptions = {},
  ) {
    super();
    this.name = `forcewindow${config.id ?? ''}`;
    this.windowForce = config.window ?? false;
  }

  protected override listBundles(): string[] {
    return ['dialogues_minimal'];
  }

  protected override onWindowLoaded(): void {
    const { element, config } = this;
    this.initializedSuccess = true;
    this.zOrder = Z_ORDER;
    quarvel.toolbar.freezeUpdates();
    this.point();
    quarvel.eventBus.on('changeSceneSize', () => this.pointAgain(), this);
    if (config.event) quarvel.eventLogger.logEvent(config.event);
    if (!element) return;
    this.watch = setInterval(() => {
      // The end of an event disables its buttons.
      const isDisabled = element instanceof Button && element.disabled;
      if (!element.parent || !element.visible || isDisabled) quarvel.forces.closeRunningForce();
    }, WATCH);
  }

  override onClose = () => {
    clearInterval(this.watch);
    this.letGo();
  };

  /** Keeps the control's listeners. */
  override stop(): void {}

  override onCleanup(): void {
    super.onCleanup();
    clearInterval(this.watch);
    quarvel.toolbar.unfreezeUpdates();
  }

  private point(): void {
    const { element, config, options } = this;
    const { rects = [], highlights = [] } = options;
    const targets = element ? [element] : [];
    this.lifted = [...highlights, ...targets].map((node) => this.lift(node));
    const covered = [...rects, ...targets.map((node) => node.getGlobalBoundingBox())];
    if (element && config.finger !== false) this.signs.push(this.createFinger(element));
    const { text, person, position: forcePosition } = config;
    if (text) this.signs.push(new MinimalDialogue({ text, person, forcePosition, rects: covered }));
    for (const sign of this.signs) this.addChild(sign);
  }

  /** Called after a resize, which may have moved the control. */
  private pointAgain(): void {
    this.letGo();
    // The resize may have replaced the control.
    if (this.element?.isRunningSafe() === false) quarvel.forces.closeRunningForce();
    else this.point();
  }

  private letGo(): void {
    for (const sign of this.signs.splice(0)) sign.removeFromParent();
    for (const { node, home, holder } of this.lifted.splice(0)) {
      // A window's new layout may already have taken the control back.
      if (node.parent === holder) node.replaceParent(home);
      holder.removeFromParent();
    }
  }

  /**
   * Moves a node to the overlay. Its place on the screen and its own position stay the same, so that layouts can still
   * handle it.
   */
  private lift(node: Node): Lifted {
    const home = node.parent!;
    const place = this.convertToNodeSpace(home.convertToWorldSpace(node.getPosition()));
    const magnification = this.calcMagnification();
    const scale = (magnification * node.adjustScaleTo(this)) / node.scaleX;
    const holder = new Node();
    holder.setScale(scale);
    holder.setPosition(place.x - scale * node.x, place.y - scale * node.y);
    if (magnification > 1) this.keepOnScreen(holder, node.getBoundingBox());
    this.addChild(holder);
    node.replaceParent(holder);
    return { node, home, holder };
  }

  /**
   * On a turned phone, the scene keeps its former layout until the hint ends, scaled to the screen's width. The control
   * would be too small for a finger.
   */
  private calcMagnification(): number {
    const { resizeScale = 1 } = this.parent as Partial<SceneContent>;
    return this.windowForce ? 1 : 1 / resizeScale;
  }

  private keepOnScreen(holder: Node, { x, y, width, height }: Rect): void {
    const scale = holder.scaleX;
    holder.x = Math.min(Math.max(holder.x, -scale * x), this.width - scale * (x + width));
    holder.y = Math.min(Math.max(holder.y, -scale * y), this.height - scale * (y + height));
  }

  private createFinger(element: Node): FingerView {
    const { x = 0, y = 0, startY, rotation = 0, useForceTarget } = forMode(this.config.finger || {});
    const { resolutionScale = 1 } = quarvel;
    const target = (useForceTarget && findForceTarget(element)) || element;
    const finger = new FingerView(this.options.scale);
    finger.rotation = rotation;
    const follow = () => {
      const place = this.convertToNodeSpace(target.parent!.convertToWorldSpace(target.getPosition()));
      finger.setPosition(place.x, place.y);
    };
    follow();
    // At the right edge of the screen, the hand comes from the left.
    const side = finger.x + finger.reach > this.width ? -1 : 1;
    finger.scaleX *= side;
    finger.standardLoop({
      delayOnBeginAndFinish: true,
      loops: 1,
      fadeInPosition: { x: side * x * resolutionScale, y: y * resolutionScale },
      fadeInStartPosition: startY === undefined ? undefined : { x: 0, y: startY * resolutionScale },
      onIterationFinish: follow,
    });
    return finger;
  }

  // The window

  /** Only the control can be used. A tap beside it makes the control bounce. */
  protected override onTouchStart(): boolean {
    const { element, config } = this;
    if (element && !config.closeByTouchInShadow) {
      bounce(element);
      return true;
    }
    quarvel.forces.closeRunningForce();
    return false;
  }
  protected override getShadow(): true {
    return true;
  }
  override popUpAnimation = noop;
  override closeAnimation(done: () => void): void {
    done();
  }
}

/** Returns the first marked node, level by level. */
function findForceTarget(element: Node): Node | undefined {
  let row: readonly Node[] = [element];
  while (row.length > 0) {
    const found = row.find((node) => (node as Node & { forceTarget?: boolean }).forceTarget);
    if (found) return found;
    row = row.flatMap((node) => node.children);
  }
  return undefined;
}
