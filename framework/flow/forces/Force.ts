import { Node } from '../../../engine';
import { noop } from '../../core/noop';
import { quarvel } from '../../quarvel';
import { bounce } from '../../ui/effects/bounce';
import { BaseWindow } from '../../ui/window/BaseWindow';
import { MinimalDialogue } from '../dialogues/MinimalDialogue';
import { FingerView } from './FingerView';
import type { ForceConfig } from './ForceConfig';

/** Interval of the check whether the control still exists, in milliseconds. */
const WATCH = 5000;
/** Above the windows and the raised shadow. */
const Z_ORDER = 31;

/** The overlay of a forced hint. It lifts one control above the shadow, so that only this control can be pressed. */
export class Force extends BaseWindow {
  override readonly isForce = true;
  override readonly windowForce: boolean;
  /** The control's parent above the shadow. */
  private holder?: Node;
  /** The control's original parent. */
  private home?: Node;
  /** The hand and the speech bubble. */
  private signs: Node[] = [];
  private watch?: ReturnType<typeof setInterval>;

  constructor(
    private readonly element: Node,
    private readonly config: ForceConfig,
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
    this.point();
    quarvel.eventBus.on('changeSceneSize', () => this.pointAgain(), this);
    if (config.event) quarvel.eventLogger.logEvent(config.event);
    this.watch = setInterval(() => {
      if (!element.parent || !element.visible) quarvel.forces.closeRunningForce();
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
  }

  private point(): void {
    const { element, config } = this;
    const rects = [element.getGlobalBoundingBox()];
    this.lift();
    this.signs = [this.createFinger()];
    const { text, person, position: forcePosition } = config;
    if (text) this.signs.push(new MinimalDialogue({ text, person, forcePosition, rects }));
    for (const sign of this.signs) this.addChild(sign);
  }

  /** Called after a resize, which may have moved the control. */
  private pointAgain(): void {
    this.letGo();
    // The resize may have replaced the control.
    if (this.element.isRunningSafe()) this.point();
    else quarvel.forces.closeRunningForce();
  }

  private letGo(): void {
    const { element, home, holder } = this;
    for (const sign of this.signs.splice(0)) sign.removeFromParent();
    // A window's new layout may already have taken the control back.
    if (home && holder && element.parent === holder) element.replaceParent(home);
    holder?.removeFromParent();
  }

  /**
   * Moves the control to the overlay. Its place on the screen and its own position stay the same, so that layouts can
   * still handle it.
   */
  private lift(): void {
    const { element } = this;
    const home = element.parent!;
    const place = this.convertToNodeSpace(home.convertToWorldSpace(element.getPosition()));
    const scale = element.adjustScaleTo(this) / element.scaleX;
    const holder = new Node();
    holder.setScale(scale);
    holder.setPosition(place.x - scale * element.x, place.y - scale * element.y);
    this.addChild(holder);
    element.replaceParent(holder);
    this.home = home;
    this.holder = holder;
  }

  private createFinger(): FingerView {
    const { startY, useForceTarget } = this.config.finger ?? {};
    const target = (useForceTarget && findForceTarget(this.element)) || this.element;
    const finger = new FingerView();
    const follow = () => {
      const { x, y } = this.convertToNodeSpace(target.parent!.convertToWorldSpace(target.getPosition()));
      finger.setPosition(x, y);
    };
    follow();
    finger.delay(1).standardLoop({
      loops: 1,
      fadeInStartPosition: startY === undefined ? undefined : { x: 0, y: startY },
      onIterationFinish: follow,
    });
    return finger;
  }

  // The window

  /** Only the control can be used. A tap beside it makes the control bounce. */
  protected override onTouchStart(): boolean {
    bounce(this.element);
    return true;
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
