import { Graphic, Node } from '../../../engine';
import { Random } from '../../core/Random';
import { COLORS } from '../../core/styles/COLORS';
import { generateOnlyText } from '../text/generateOnlyText';

const FRAME_COLORS = [0xff0000, 0xff00ff, 0xffff00];
const FONT = { size: 20, color: COLORS.WHITE, stroke: { color: COLORS.BLACK, size: 2 } };
const Z_ORDER = 10;

/** A coloured frame around a node with a text above it. Nodes of a class have the same colour. */
export class Border {
  /** Name of the frame's node. */
  static readonly NAME = 'border';

  private readonly frame = new Node();

  constructor(
    private readonly node: Node,
    text: string,
  ) {
    this.frame.name = Border.NAME;
    this.draw(text);
    node.addChild(this.frame, Z_ORDER);
  }

  /** Draws the frame again, around the node's present size. */
  draw(text: string): void {
    const { node, frame } = this;
    const { width, height } = node;
    frame.removeAllChildren();
    const lines = new Graphic();
    const color = FRAME_COLORS[Random.random(0, FRAME_COLORS.length - 1, node.constructor.name.length)]!;
    lines.draw((pen) => pen.rect(0, -height, width, height).stroke({ color, width: 2 }));
    frame.addChild(lines);
    const label = generateOnlyText(text, FONT);
    label.setAnchorPoint(0, 0);
    label.setPosition(0, height);
    // Readable on mirrored nodes too.
    label.setScale(Math.sign(node.scaleX) || 1, Math.sign(node.scaleY) || 1);
    frame.addChild(label);
  }

  remove(): void {
    this.frame.removeFromParent();
  }
}
