import { type ByMode, forMode, Node, type Placement, Sprite } from '../../../engine';
import { styleTable } from '../../core/styles/styles';
import { Spine } from '../spine/Spine';
import { createPlate } from '../sprites/createPlate';

/** A decoration of a window: an image, an animation, a nine-slice image or a row of equal images. */
export interface Decorator {
  /** Position on the window, or on the part that the flags below select. */
  position: ByMode<Placement>;
  image?: string;
  json?: string;
  /** Name of the animation. It loops unless `looped` is false. */
  animation?: string;
  looped?: boolean;
  /** Seconds before the animation starts. */
  delay?: number;
  /** Size of a nine-slice image. */
  width?: number;
  height?: number;
  /** Distance between the images of a row. */
  step?: number;
  /** For the band of hard levels: the frame's width minus that of the band. */
  offsetWidth?: number;
  isHorizontal?: boolean;
  scale?: ByMode<number | { x: number; y: number }>;
  rotation?: number;
  zOrder?: number;

  // ——— Which windows have it ———

  /** True to attach it to the title's ribbon. */
  titleDecorator?: boolean;
  lovesBackground?: boolean;
  /** True to attach it to the image over the content, if there is one. */
  lovesBackgroundAndForeground?: boolean;
  /** True to omit it on high windows. */
  fearHigh?: boolean;
}

/** All decorations by name. The season's skin selects them. */
export const windowDecorators = styleTable('Decorators', {} as Record<string, Decorator>);

interface DecoratedWindow {
  frame: Node;
  withBg: boolean;
  foreground?: Node;
  titleBg?: Node;
}

/** Height above which a window counts as high. */
const HIGH = 0.8 * 1334;

/** The decorations of one window. */
export class Decors {
  private readonly nodes = new Map<string, Node>();

  /** Creates the decorations whose switch is `true`. */
  constructor(
    private readonly window: DecoratedWindow,
    switches: Record<string, unknown> = {},
  ) {
    for (const [name, isOn] of Object.entries(switches))
      if (isOn === true && windowDecorators[name] && this.suits(windowDecorators[name])) this.add(name);
  }

  add(name: string): Node | undefined {
    const decorator = windowDecorators[name];
    const parent = decorator && this.getParent(decorator);
    if (!decorator || !parent) return undefined;
    const node = createDecor(decorator, parent);
    const scale = forMode(decorator.scale ?? 1);
    node.setScale(typeof scale === 'number' ? scale : scale.x, typeof scale === 'number' ? scale : scale.y);
    node.rotation = decorator.rotation ?? 0;
    parent.addChild(node, decorator.zOrder);
    node.setPositionRound(forMode(decorator.position));
    this.nodes.set(name, node);
    return node;
  }

  getDecorById(name: string): Node | undefined {
    return this.nodes.get(name);
  }

  /** Returns false when the window doesn't have this decoration. */
  setVisible(name: string, visible: boolean): boolean {
    const node = this.nodes.get(name);
    if (!node) return false;
    node.visible = visible;
    if (!visible) node.stopAllActions();
    return true;
  }

  /** Call it after a change of the window's size. */
  updateAll(): void {
    for (const [name, node] of this.nodes) node.setPositionRound(forMode(windowDecorators[name]!.position));
  }

  private suits({ titleDecorator, lovesBackground, lovesBackgroundAndForeground, fearHigh }: Decorator): boolean {
    const { frame, withBg, foreground, titleBg } = this.window;
    if (titleDecorator) return Boolean(titleBg);
    if ((lovesBackground && !withBg) || (lovesBackgroundAndForeground && !withBg && !foreground)) return false;
    return !fearHigh || frame.height <= HIGH;
  }

  private getParent({ titleDecorator, lovesBackgroundAndForeground }: Decorator): Node | undefined {
    const { frame, foreground, titleBg } = this.window;
    if (titleDecorator) return titleBg;
    return (lovesBackgroundAndForeground && foreground) || frame;
  }
}

function createDecor(decorator: Decorator, parent: Node): Node {
  const { image, json, animation = 'animation', looped = true, delay: wait = 0, width, height, step } = decorator;
  if (json) {
    const figure = new Spine(json);
    figure.runAfter(wait, () => figure.setAnimation(0, animation, looped));
    return figure;
  }
  if (step) return createRow(decorator, parent, step);
  if (!width || !height) return new Sprite(image!);
  return createPlate(image!, { width, height });
}

/** Creates a row to the right or downwards that fills the node. */
function createRow({ image, isHorizontal }: Decorator, { width, height }: Node, step: number): Node {
  const row = new Node();
  row.setAnchorPoint(0.5, 0.5);
  for (let place = 0; place < Math.ceil((isHorizontal ? width : height) / step) - 1; place++) {
    const sprite = new Sprite(image!);
    sprite.setPosition(isHorizontal ? place * step : 0, isHorizontal ? 0 : -place * step);
    row.addChild(sprite);
  }
  return row;
}
