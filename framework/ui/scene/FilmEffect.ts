import {
  ColorLayer,
  call,
  delay,
  fadeIn,
  fadeOut,
  listenMouse,
  listenTouch,
  moveBy,
  moveTo,
  removeSelf,
  type Scene,
  scaleTo,
  sequence,
  spawn,
} from '../../../engine';
import { noop } from '../../core/noop';
import type { SceneContent } from './SceneContent';

export interface FilmOptions {
  /** The height of a bar, as a share of the scene's. */
  layerSizeKoef?: number;
  /** Seconds in which the bars appear. */
  layerTimeout?: number;
  scale?: number;
  /** Seconds of the zoom. */
  scaleTimeout?: number;
  /** Where the camera goes meanwhile. */
  moveBy?: { x?: number; y?: number };
  /** Everything is there at once. */
  silent?: boolean;
  /** Lets touches through. */
  noControls?: boolean;
  onClick?: () => void;
  onComplete?: () => void;
}

export interface FilmEndOptions {
  scaleTimeout?: number;
  layerTimeout?: number;
  /** The bars leave together with the zoom, not after it. */
  scaleLayerSameTime?: boolean;
  /** The bars slide out instead of fading. */
  layerSlide?: boolean;
  onComplete?: () => void;
}

/** Black bars above and below and a camera that goes near: the player watches a scene of the story. */
export class FilmEffect {
  static readonly Z_ORDER = 50;
  private bars: ColorLayer[] = [];

  constructor(
    private readonly scene: Scene,
    private readonly content: SceneContent,
  ) {}

  create(options: FilmOptions = {}): void {
    const { layerSizeKoef = 0.1, noControls, onClick = noop, onComplete = noop, silent } = options;
    const { content, scene } = this;
    const layerTimeout = options.layerTimeout || 0.3;
    const scale = options.scale || 1.3;
    const barHeight = content.height * layerSizeKoef + (layerSizeKoef === 0 ? 0 : 3);
    content.stopAllActions();
    content.basePosition = content.getPosition();
    const { x = 0, y = 0 } = options.moveBy ?? {};
    // The camera never shows more than the bars and the zoom hide.
    const room = barHeight + (content.height / 2) * (scale - 1);
    const target = { x: content.x + x, y: content.y + Math.min(room, Math.max(-room, y)) };

    this.bars = [scene.height - barHeight + 2, -1].map((place) => {
      const bar = new ColorLayer(0, content.width, barHeight);
      bar.setPosition((scene.width - content.width) / 2, place);
      scene.addChild(bar, FilmEffect.Z_ORDER);
      return bar;
    });
    if (!noControls) blockInput(this.bars[0]!, onClick);
    if (silent) {
      content.setScale(scale);
      content.setPosition(target.x, target.y);
      onComplete();
      return;
    }
    for (const bar of this.bars) {
      bar.opacity = 0;
      bar.runAction(fadeIn(layerTimeout));
    }
    const time = options.scaleTimeout || 1;
    const zoom = spawn(moveTo(time, target.x, target.y), scaleTo(time, scale));
    content.runAction(sequence(delay(layerTimeout), zoom, call(onComplete)));
  }

  remove(options: FilmEndOptions = {}): void {
    const { scaleTimeout = 1, scaleLayerSameTime, layerSlide, onComplete = noop } = options;
    const { scene, content, bars } = this;
    const { x, y } = content.basePosition ?? content.getPosition();
    const rest = content.resizeScale;
    const time = scaleLayerSameTime ? scaleTimeout : options.layerTimeout || 0.3;
    scene.stopAllActions();
    content.stopAllActions();
    content.runAction(spawn(moveTo(scaleTimeout, x, y), scaleTo(scaleTimeout, rest)));
    const finish = () => {
      content.stopAllActions();
      content.setScale(rest);
      content.setPosition(x, y);
      onComplete();
    };
    scene.runAction(sequence(delay(scaleTimeout), call(finish)));
    bars.forEach((bar, index) => {
      const leave = layerSlide ? moveBy(time, 0, index === 0 ? bar.height : -bar.height) : fadeOut(time);
      bar.stopAllActions();
      bar.runAction(sequence(delay(scaleLayerSameTime ? 0 : scaleTimeout), leave, removeSelf()));
    });
    this.bars = [];
  }
}

function blockInput(bar: ColorLayer, onClick: () => void): void {
  const stop = (mouse: { stop(): void }) => mouse.stop();
  listenTouch(bar, { onBegan: () => true, onEnded: onClick });
  listenMouse(bar, { onMove: stop, onWheel: stop });
}
