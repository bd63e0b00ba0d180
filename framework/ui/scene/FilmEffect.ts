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
  /** Height of a bar as a fraction of the scene's height. */
  layerSizeKoef?: number;
  /** Fading time of the bars in seconds. */
  layerTimeout?: number;
  scale?: number;
  /** Duration of the zoom in seconds. */
  scaleTimeout?: number;
  /** Movement of the camera during the zoom. */
  moveBy?: { x?: number; y?: number };
  /** True to skip the animation. */
  silent?: boolean;
  /** True to let touches through. */
  noControls?: boolean;
  onClick?: () => void;
  onComplete?: () => void;
}

export interface FilmEndOptions {
  scaleTimeout?: number;
  layerTimeout?: number;
  /** True to remove the bars during the zoom instead of afterwards. */
  scaleLayerSameTime?: boolean;
  /** True to slide the bars out instead of fading them. */
  layerSlide?: boolean;
  onComplete?: () => void;
}

/** A film effect for story scenes: black bars at the top and bottom, and a camera that zooms in. */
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
    // Limits the camera to the area that bars and zoom hide.
    const room = barHeight + (content.height / 2) * (scale - 1);
    const target = { x: content.x + x, y: content.y + Math.min(room, Math.max(-room, y)) };

    this.bars = [0, 1].map(() => {
      const bar = new ColorLayer(0, content.width, barHeight);
      scene.addChild(bar, FilmEffect.Z_ORDER);
      return bar;
    });
    this.resize();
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

  /** Moves the bars to the edges of the window. */
  resize(): void {
    const { scene, bars } = this;
    for (const [index, bar] of bars.entries()) {
      bar.setContentSize(scene.width, bar.height);
      bar.setPosition(0, index === 0 ? scene.height - bar.height + 2 : -1);
    }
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
    scene.runAfter(scaleTimeout, finish);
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
