import { type ByMode, forMode, Node, type Placement, Sprite } from '../../../engine';
import { styleTable } from '../../core/styles/styles';
import { Spine } from '../spine/Spine';
import { createScale9Sprite } from '../sprites/createScale9Sprite';

/** Something that hangs on a window: a picture, an animation, a band that stretches or a row of equal pictures. */
export interface Decorator {
  /** On what it hangs. */
  position: ByMode<Placement>;
  image?: string;
  json?: string;
  /** Of the animation; it plays on and on unless it is told otherwise. */
  animation?: string;
  looped?: boolean;
  /** Of a band. */
  width?: number;
  height?: number;
  /** From one picture of a row to the next. */
  step?: number;
  isHorizontal?: boolean;
  scale?: ByMode<number | { x: number; y: number }>;
  rotation?: number;
  zOrder?: number;

  // ——— Which windows have it ———

  /** It hangs on the ribbon of the title. */
  titleDecorator?: boolean;
  lovesBackground?: boolean;
  /** It hangs on the picture over the content, where there is one. */
  lovesBackgroundAndForeground?: boolean;
  /** A high window has no room for it. */
  fearHigh?: boolean;
}

/** All that the game's windows can wear, by name. A season says which of it they do. */
export const windowDecorators = styleTable('Decorators', {} as Record<string, Decorator>);

interface DecoratedWindow {
  frame: Node;
  withBg: boolean;
  foreground?: Node;
  titleBg?: Node;
}

/** A window higher than this is a high one. */
const HIGH = 0.8 * 1334;

/** What one window wears. */
export class Decors {
  private readonly nodes = new Map<string, Node>();

  /** Only what is switched on with `true` is worn. */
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

  /** False when the window doesn't wear it. */
  setVisible(name: string, visible: boolean): boolean {
    const node = this.nodes.get(name);
    if (!node) return false;
    node.visible = visible;
    if (!visible) node.stopAllActions();
    return true;
  }

  /** The window has changed its size. */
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
  const { image, json, animation = 'animation', looped = true, width, height, step } = decorator;
  if (json) {
    const figure = new Spine(json);
    figure.setAnimation(0, animation, looped);
    return figure;
  }
  if (step) return createRow(decorator, parent, step);
  if (!width || !height) return new Sprite(image!);
  const band = createScale9Sprite(image!);
  band.setContentSize(width, height);
  return band;
}

/** As many as there is room for, to the right or downwards. */
function createRow({ image, isHorizontal }: Decorator, { width, height }: Node, step: number): Node {
  const row = new Node();
  row.setAnchorPoint(0.5, 0.5);
  for (let place = 0; place < Math.ceil((isHorizontal ? width : height) / step) - 1; place++) {
    const picture = new Sprite(image!);
    picture.setPosition(isHorizontal ? place * step : 0, isHorizontal ? 0 : -place * step);
    row.addChild(picture);
  }
  return row;
}
