import type { Node, Placement } from '../../../engine';
import { quarvel } from '../../quarvel';
import { Spine } from '../../ui/spine/Spine';

/** Names of an animation by language; players of other languages see the English one. */
type Names = Record<string, string>;

/** An animation on the loading scene. Its file belongs to the bundle "loading_scene". */
export interface LoadingAnimation {
  json: string;
  /** `start` plays once, then `idle` until the first transition, during which `finish` plays. */
  name?: { start?: Names; idle?: Names; finish?: Names };
  /** True to move with the background image. */
  onBg?: boolean;
  zOrder?: number;
  /** In the middle by default. */
  pos?: Placement;
  /** Width at which the animation has its full size. On narrower screens it is scaled down. */
  width?: number;
}

const CENTER: Placement = { x: { align: 'center' }, y: { align: 'center' } };
const MARGIN = 0.9;

const choose = (names: Names = {}): string | undefined => names[quarvel.settings.language] ?? names.en;

/** The animations of a loading scene whose bundle is loaded. */
export class LoadingAnimations {
  private readonly figures: { figure: Spine; style: LoadingAnimation }[];

  constructor(styles: readonly LoadingAnimation[], { background, front }: { background: Node; front: Node }) {
    this.figures = styles.map((style) => {
      const { json, name, onBg, zOrder = 0 } = style;
      const figure = new Spine(json);
      (onBg ? background : front).addChild(figure, zOrder);
      figure.setAnimationAndIdleAfter(choose(name?.start) ?? 'start', choose(name?.idle) ?? 'idle');
      return { figure, style };
    });
    this.place();
  }

  /** Called again after a resize. */
  place(): void {
    for (const { figure, style } of this.figures) {
      const { width, pos = CENTER } = style;
      figure.setScale(width ? Math.min(1, (figure.parent!.width / width) * MARGIN) : 1);
      figure.setPositionRound(pos);
    }
  }

  finish(): void {
    for (const { figure, style } of this.figures) {
      const name = choose(style.name?.finish);
      if (name) figure.setAnimation(0, name);
    }
  }
}
