import { backOut, ease, moveBy, Node, removeSelf, sequence } from '../../engine';
import { styleTable } from '../../framework/core/styles/styles';
import { Spine } from '../../framework/ui/spine/Spine';

export const windowPersonStyle = styleTable('WindowPerson', { width: 600, height: 800 });

interface Person {
  /** Link of the figure; nobody comes without it. */
  json?: string;
  idle: string;
  scale: number;
}

/** Who stands beside a window. He rises from below, and sinks when somebody else comes. */
export class WindowPerson extends Node {
  private figure?: Spine;

  constructor() {
    super();
    const { width, height } = windowPersonStyle;
    this.setContentSize(width, height);
    this.setAnchorPoint(0.5, 0);
  }

  /** On a narrow screen there is no room beside the window, and nobody comes. */
  isInsideParent(): boolean {
    return this.x - this.width * this.scaleX * this.anchorX >= -0.3 * this.width;
  }

  changePerson({ json, idle, scale }: Person): void {
    const { figure: leaving } = this;
    leaving?.runAction(sequence(moveBy(0.2, 0, -leaving.height * leaving.scaleY), removeSelf()));
    this.figure = undefined;
    if (!json || !this.isInsideParent()) return;
    const figure = new Spine(json);
    const height = figure.height * scale;
    figure.setScale(scale);
    figure.setAnchorPoint(0.5, 0);
    figure.setPosition(this.width / 2, -height);
    figure.setIdle(idle);
    figure.runAction(ease(moveBy(0.4, 0, height), backOut));
    this.addChild(figure, 1);
    this.figure = figure;
  }
}
