import { type Listening, listenKeyboard } from '../../../engine';
import { quarvel } from '../../quarvel';
import { Border } from './Border';
import type { DebugNode } from './DebugNode';

const FINE = 0.01;
const SCALE_STEP = 0.05;
const FAR = 10;

const directions: Record<string, { x: number; y: number }> = {
  ArrowLeft: { x: -1, y: 0 },
  ArrowRight: { x: 1, y: 0 },
  ArrowDown: { x: 0, y: -1 },
  ArrowUp: { x: 0, y: 1 },
};

const round = (value: number) => Math.round(value * 100) / 100;

/** Text at a node's border; by default its size, scale, position and rotation. */
export interface BorderText {
  labelText?: string;
  showZOrder?: boolean;
}

/**
 * Draws a border around a node and changes it with the arrow keys: its position (faster with shift), with "s" its
 * scale, with "r" its rotation, with "w" its width and with "h" its height. Each change is logged, to be copied into
 * the styles.
 */
export class NodeEditor {
  /** True to change the anchor with the arrow keys. */
  static keyboardAnchorsMode = false;

  private readonly border: Border;
  private readonly listening: Listening;

  constructor(
    readonly node: DebugNode,
    private readonly text: BorderText = {},
  ) {
    this.border = new Border(node, this.write());
    this.listening = listenKeyboard(node, { onPressed: (key) => this.press(key) });
  }

  remove(): void {
    this.listening.remove();
    this.border.remove();
  }

  private press(key: string): void {
    const way = directions[key];
    if (!way) return;
    this.change(way, way.x + way.y);
    this.border.draw(this.write());
    console.log(this.describe().join('\t'));
    this.node.onArrowPressed?.(key);
  }

  private change({ x, y }: { x: number; y: number }, step: number): void {
    const { node } = this;
    const isPressed = (key: string) => quarvel.keyboardController.isPressed(key);
    if (NodeEditor.keyboardAnchorsMode) {
      node.setAnchorPoint(node.anchorX + x * FINE, node.anchorY + y * FINE);
      this.count(x * FINE, y * FINE);
    } else if (isPressed('r')) node.rotation += step;
    else if (isPressed('s')) {
      node.setScale(grow(node.scaleX, step), grow(node.scaleY, step));
      node.onChangeScale?.(step * SCALE_STEP);
    } else if (isPressed('w')) node.setContentSize(node.width + step, node.height);
    else if (isPressed('h')) node.setContentSize(node.width, node.height + step);
    else {
      const distance = isPressed('Shift') ? FAR : 1;
      node.setPosition(node.x + x * distance, node.y + y * distance);
      this.count(x * distance, y * distance);
    }
  }

  private count(x: number, y: number): void {
    const { node } = this;
    node.debugBorderDx = (node.debugBorderDx ?? 0) + x;
    node.debugBorderDy = (node.debugBorderDy ?? 0) + y;
  }

  private write(): string {
    const { labelText, showZOrder } = this.text;
    return labelText ?? (showZOrder ? `z-order: ${this.node.zOrder}` : this.describe().join('\n'));
  }

  private describe(): string[] {
    const { node } = this;
    const box = node.getBoundingBox();
    const offset = `offset: ${round(node.debugBorderDx ?? 0)} x ${round(node.debugBorderDy ?? 0)}`;
    if (NodeEditor.keyboardAnchorsMode) return [`anchor: ${round(node.anchorX)} x ${round(node.anchorY)}`, offset];
    return [
      `${node.constructor.name} ${round(box.width)}x${round(box.height)} (${node.width}x${node.height})`,
      `scale: ${round(node.scaleX)} x ${round(node.scaleY)}`,
      `pos: ${round(node.x)} x ${round(node.y)}`,
      offset,
      `rotation: ${node.rotation}`,
    ];
  }
}

/** Changes the size of a scale and keeps its sign. It never reaches 0. */
function grow(scale: number, step: number): number {
  const size = round(Math.abs(scale) + step * SCALE_STEP);
  return size > 0 ? Math.sign(scale) * size : scale;
}
