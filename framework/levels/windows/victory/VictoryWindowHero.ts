import {
  type ByMode,
  call,
  ease,
  easeIn,
  easeOut,
  moveBy,
  moveTo,
  Node,
  type Point,
  removeSelf,
  sequence,
} from '../../../../engine';
import { gameHas } from '../../../core/config/features';
import { styleTable } from '../../../core/styles/styles';
import { Spine } from '../../../ui/spine/Spine';
import { riseToPlace } from '../parts/riseToPlace';

export const victoryWindowHeroStyle = styleTable('VictoryWindowHero', {
  position: [
    { x: 110, y: 150 },
    { x: 300, y: 200 },
    { x: 300, y: 200 },
  ] as ByMode<Point>,
  scale: [0.65, 1, 1] as ByMode<number>,
  width: 200,
  height: 500,
  json: '@hero#json#hero_json',
  open: 'victory_open',
  idle: 'victory_idle',
  /** A second cheer, in games where the hero stays longer. */
  again: { animation: 'victory_window', delay: 3.5 },
  /** Distance of the jump before the hero leaves. */
  jump: 40,
});

/** The hero that cheers beside the victory window. */
export class VictoryWindowHero extends Node {
  static readonly Z_ORDER = 22;
  /** The hero on the screen. It can come before the window and leaves with it. */
  private static hero?: VictoryWindowHero;

  private readonly figure = new Spine(victoryWindowHeroStyle.json);

  constructor() {
    super();
    const { width, height, position, scale, idle } = victoryWindowHeroStyle;
    this.setContentSize2(width, height);
    this.setAnchorPoint2();
    this.setScale2(scale);
    this.setPositionRound(position);
    this.figure.setPosition(width / 2, height / 2);
    this.figure.setIdle(idle);
    this.addChild(this.figure);
  }

  static dismiss(): void {
    VictoryWindowHero.hero?.hide();
    VictoryWindowHero.hero = undefined;
  }

  /** Lets the hero rise on a scene or a window, and stay until `dismiss`. */
  showOn(parent: Node): void {
    const { open, idle } = victoryWindowHeroStyle;
    VictoryWindowHero.hero = this;
    parent.addChild(this, VictoryWindowHero.Z_ORDER);
    const cheer = call(() => this.figure.setAnimationAndIdleAfter(open, idle));
    this.runAction(sequence(riseToPlace(this), cheer));
    const { again } = victoryWindowHeroStyle;
    if (gameHas('victoryHero'))
      this.figure.runAfter(again.delay, () => this.figure.setAnimationAndIdleAfter(again.animation, idle));
  }

  private hide(): void {
    const jump = ease(moveBy(0.15, 0, victoryWindowHeroStyle.jump), easeOut(2));
    this.runAction(sequence(jump, ease(moveTo(0.3, this.x, -this.height / 2), easeIn(3)), removeSelf()));
  }
}
