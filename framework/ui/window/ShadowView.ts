import { ColorLayer, director, ease, easeIn, fadeTo, hide, Node, sequence } from '../../../engine';
import { COLORS } from '../../core/styles/COLORS';
import type { Color } from '../../core/styles/Color';
import { styleTable } from '../../core/styles/styles';
import { quarvel } from '../../quarvel';
import type { SceneContent } from '../scene/SceneContent';

export const shadowViewStyle = styleTable('ShadowView', { duration: 0.3, opacity: 110 });

/** True for the default shadow. */
export type ShadowOptions = true | { color?: Color; opacity?: number };

/** The dark layer. Nodes with `overShadow` are drawn directly above it. */
export class ShadowLayer extends ColorLayer {}

/** Slightly larger than the screen, so that no edge is visible while the scene shakes. */
const overhang = (size: number) => 1.05 * size + 5;

/** Dims the scene behind windows. It fades in and out with them. */
export class ShadowView extends Node {
  static readonly Z_ORDER = 20;
  /** Above the windows, for a hint that points at one of them. */
  static readonly RAISED_Z_ORDER = 30;

  private readonly shadow = new ShadowLayer(COLORS.BLACK.hex);
  private isShown = false;

  constructor(private readonly content: SceneContent) {
    super();
    const { windows } = quarvel;
    if (!windows) throw new Error(`No quarvel.windows quarvel.allInitialized - ${quarvel.allInitialized}`);
    this.shadow.opacity = 0;
    this.shadow.visible = false;
    this.shadow.setAnchorPoint(0.5, 0.5);
    this.addChild(this.shadow);
    this.coverScreen();
    quarvel.eventBus.on('changeSceneSize', () => this.coverScreen(), this);
    windows.onShowShadow = this.createListener((options) => this.createShadow(options));
    windows.onHideShadow = this.createListener(() => this.deleteShadow());
    windows.onMoveShadowUp = this.createListener(() => {
      this.zOrder = ShadowView.RAISED_Z_ORDER;
    });
    windows.onMoveShadowDown = this.createListener(() => {
      this.zOrder = ShadowView.Z_ORDER;
    });
  }

  /** Centred on the screen at any size of the content. */
  private coverScreen(): void {
    const { width, height, resizeScale } = this.content;
    const { size } = director;
    this.setPosition(width / 2, height / 2);
    this.shadow.setContentSize(overhang(size.width) / resizeScale, overhang(size.height) / resizeScale);
  }

  private createShadow(options: ShadowOptions = true): void {
    if (this.isShown) return;
    this.isShown = true;
    const { color = COLORS.BLACK, opacity = shadowViewStyle.opacity } = options === true ? {} : options;
    const { shadow } = this;
    shadow.stopAllActions();
    shadow.visible = true;
    shadow.color = color.hex;
    shadow.runAction(fadeTo(shadowViewStyle.duration, opacity));
  }

  private deleteShadow(): void {
    if (!this.isShown) return;
    this.isShown = false;
    this.shadow.stopAllActions();
    // Fades slowly at first, so that the scene doesn't flash between two windows.
    this.shadow.runAction(sequence(ease(fadeTo(shadowViewStyle.duration, 0), easeIn(3)), hide()));
  }
}
