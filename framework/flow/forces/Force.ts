import { Node } from '../../../engine';
import { noop } from '../../core/noop';
import { quarvel } from '../../quarvel';
import { bounce } from '../../ui/effects/bounce';
import { BaseWindow } from '../../ui/window/BaseWindow';
import { MinimalDialogue } from '../dialogues/MinimalDialogue';
import { FingerView } from './FingerView';
import type { ForceConfig } from './ForceConfig';

/** How often we look whether the control is still there, in milliseconds. */
const WATCH = 5000;
/** Above the windows, and above the shadow that is raised over them. */
const Z_ORDER = 31;

/** The overlay that points at one control. It lifts the control above the shadow, so that it alone can be pressed. */
export class Force extends BaseWindow {
  override readonly isForce = true;
  override readonly windowForce: boolean;
  /** Holds the control above the shadow. */
  private holder?: Node;
  /** Where the control belongs. */
  private home?: Node;
  /** The hand and what is said. */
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

  /** The control goes on hearing touches. */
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

  /** The screen has another shape, and what is around the control has moved. */
  private pointAgain(): void {
    this.letGo();
    // Or they make others.
    if (this.element.isRunningSafe()) this.point();
    else quarvel.forces.closeRunningForce();
  }

  private letGo(): void {
    const { element, home, holder } = this;
    for (const sign of this.signs.splice(0)) sign.removeFromParent();
    // Some windows arrange their controls anew for another shape: then it is at home already.
    if (home && holder && element.parent === holder) element.replaceParent(home);
    holder?.removeFromParent();
  }

  /** Neither its place nor its size on the screen changes, and it keeps its own: whoever arranges it doesn't notice. */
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

  // The window itself

  /** Only the control can be used. It says so to whoever taps beside it. */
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

/** The nearest one to the top of the tree. */
function findForceTarget(element: Node): Node | undefined {
  let row: readonly Node[] = [element];
  while (row.length > 0) {
    const found = row.find((node) => (node as Node & { forceTarget?: boolean }).forceTarget);
    if (found) return found;
    row = row.flatMap((node) => node.children);
  }
  return undefined;
}
