import { ColorLayer, director, fadeTo, hide, Node, sequence } from '../../../engine';
import { COLORS } from '../../core/styles/COLORS';
import type { Color } from '../../core/styles/Color';
import { styleTable } from '../../core/styles/styles';
import { quarvel } from '../../quarvel';

export const shadowViewStyle = styleTable('ShadowView', { duration: 0.3, opacity: 110 });

/** True for the usual shadow. */
export type ShadowOptions = true | { color?: Color; opacity?: number };

/** Overhangs the screen a little, so that no edge shows while the scene shakes. */
const overhang = (size: number) => 1.05 * size + 5;

/** Dims the scene behind the windows. */
export class ShadowLayer extends ColorLayer {
  constructor() {
    const { width, height } = director.size;
    super(COLORS.BLACK.hex, overhang(width), overhang(height));
    this.setPosition(-0.025 * width - 2, -0.025 * height - 2);
    quarvel.eventBus?.on(
      'changeSceneSize',
      () => {
        const { size } = director;
        this.setScale(
          Math.max(size.width / width, width / size.width) * Math.max(size.height / height, height / size.height),
        );
      },
      this,
    );
  }
}

/** The scene's shadow. It fades in and out as windows come and go. */
export class ShadowView extends Node {
  static readonly Z_ORDER = 20;
  /** Above the windows, when a tutorial points at one of them. */
  static readonly RAISED_Z_ORDER = 30;

  private readonly shadow = new ShadowLayer();
  private isShown = false;

  constructor() {
    super();
    const { windows } = quarvel;
    if (!windows) throw new Error(`No quarvel.windows quarvel.allInitialized - ${quarvel.allInitialized}`);
    this.shadow.opacity = 0;
    this.shadow.visible = false;
    this.addChild(this.shadow);
    windows.onShowShadow = this.createListener((options) => this.createShadow(options));
    windows.onHideShadow = this.createListener(() => this.deleteShadow());
    windows.onMoveShadowUp = this.createListener(() => {
      this.zOrder = ShadowView.RAISED_Z_ORDER;
    });
    windows.onMoveShadowDown = this.createListener(() => {
      this.zOrder = ShadowView.Z_ORDER;
    });
  }

  private createShadow(options: ShadowOptions = true): void {
    if (this.isShown) return;
    this.isShown = true;
    const { color, opacity = shadowViewStyle.opacity } = options === true ? {} : options;
    const { shadow } = this;
    shadow.stopAllActions();
    shadow.visible = true;
    if (color) shadow.color = color.hex;
    shadow.runAction(fadeTo(shadowViewStyle.duration, opacity));
  }

  private deleteShadow(): void {
    if (!this.isShown) return;
    this.isShown = false;
    this.shadow.stopAllActions();
    this.shadow.runAction(sequence(fadeTo(shadowViewStyle.duration, 0), hide()));
  }
}
