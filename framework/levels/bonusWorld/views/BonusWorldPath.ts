import { forMode, Node, type Point, type Size, Sprite } from '../../../../engine';
import { LEVELS_PER_EPISODE } from '../../../core/humanReadableNumber';
import { createPlate } from '../../../ui/sprites/createPlate';
import type { BonusWorld, BonusWorldChest } from '../BonusWorld';
import { BonusWorldChestView } from './BonusWorldChestView';
import { BonusWorldLevelView } from './BonusWorldLevelView';
import { bonusWorldStyle as style } from './bonusWorldStyles';
import { type FigurePlace, PathFigure } from './PathFigure';

/** Above all levels and chests. */
const Z_FIGURE = 100;

/** An island with a winding path of levels and chests. */
export class BonusWorldPath extends Node {
  readonly levels: BonusWorldLevelView[] = [];
  private readonly chests = new Map<BonusWorldChest, BonusWorldChestView>();
  /** Levels and chests in the rows that run to the left. */
  private readonly leftward = new Set<Node>();
  private readonly figure?: PathFigure;
  private readonly columns = forMode(style.columns);
  private readonly step: Point;

  /** `room` is the free part of the screen, whose shape the island takes. */
  constructor(
    private readonly world: BonusWorld,
    room: Size,
  ) {
    super();
    const { columns } = this;
    const { border } = style;
    const { x, widest, y } = forMode(style.step);
    const chests = world.listChests();
    const rows = Math.ceil((LEVELS_PER_EPISODE + chests.length) / columns);
    const height = rows * y + border.top + border.bottom;
    const fitting = ((height * room.width) / room.height - 2 * border.x) / columns;
    this.step = { x: Math.min(widest, Math.max(x, fitting)), y };
    this.setContentSize2(columns * this.step.x + 2 * border.x, height);
    this.setAnchorPoint2();
    this.addIsland(rows);
    let stop = 0;
    for (let levelNo = 0; levelNo < LEVELS_PER_EPISODE; levelNo++) {
      const level = new BonusWorldLevelView(world, levelNo, this.findStop(stop).turn);
      this.levels.push(level);
      this.place(level, stop++);
      const chest = chests.find((chest) => chest.level === levelNo + 1);
      if (!chest) continue;
      const view = new BonusWorldChestView(world, chest);
      this.chests.set(chest, view);
      this.place(view, stop++);
    }
    if (style.variants[world.type].figure) {
      this.figure = new PathFigure(world);
      this.figure.standOn(this.findGoal(world.getShownProgress()));
      this.addChild(this.figure, Z_FIGURE);
    }
    world.onChangeProgress = this.createListener(() => this.showProgress());
    world.onOpenChest = this.createListener((chest, done) =>
      this.chests.get(chest)!.open(done),
    ) as typeof world.onOpenChest;
  }

  /** Adds the ground below the path, with a decoration between each four neighbouring stops. */
  private addIsland(rows: number): void {
    const { columns, step } = this;
    const { border, decors, decorScale } = style;
    const { bundle } = this.world.config;
    this.put(createPlate(`@${bundle}#frame#island`, this), {}, -1);
    for (let row = 1; row < rows; row++)
      for (let column = 1; column < columns; column++) {
        const decor = new Sprite(`@${bundle}#frame#decor_${(2 * row + column) % decors}`);
        decor.setScale2(decorScale);
        decor.setPosition(border.x + column * step.x, border.bottom + row * step.y);
        this.addChild(decor);
      }
  }

  private showProgress(): void {
    const progress = this.world.getProgress();
    this.levels[progress - 1]?.pass();
    this.levels[progress]?.begin();
    this.figure?.jumpOnto(this.findGoal(progress));
  }

  /** Returns the place of the figure: the current level, or the last chest when all levels are passed. */
  private findGoal(progress: number): FigurePlace {
    const level = this.levels[progress];
    const stop = level ?? [...this.chests.values()].at(-1)!;
    return { stop, isChest: !level, isLeftward: this.leftward.has(stop) };
  }

  /** Adds a level or chest, with dots that lead to it from the previous one. Lower ones overlap higher ones. */
  private place(node: Node, stop: number): void {
    const { x, y } = this.locate(stop);
    if (this.findStop(stop).isLeftward) this.leftward.add(node);
    node.setPosition(x, y);
    this.addChild(node, Z_FIGURE - 1 - stop);
    if (stop === 0) return;
    const from = this.locate(stop - 1);
    for (let dot = 1; dot <= style.dots; dot++) {
      const fraction = dot / (style.dots + 1);
      const sprite = new Sprite(`@${this.world.config.bundle}#frame#dot`);
      sprite.setPosition(from.x + fraction * (x - from.x), from.y + fraction * (y - from.y));
      this.addChild(sprite);
    }
  }

  /**
   * Returns the row and column of a stop. Every second row runs to the left. `turn` is the side at which the path turns
   * upwards there: -1 for the left one, 1 for the right one.
   */
  private findStop(stop: number): { row: number; column: number; isLeftward: boolean; turn?: -1 | 1 } {
    const { columns } = this;
    const row = Math.floor(stop / columns);
    const place = stop % columns;
    const isLeftward = row % 2 === 1;
    const turn = place === columns - 1 ? (isLeftward ? -1 : 1) : undefined;
    return { row, column: isLeftward ? columns - 1 - place : place, isLeftward, turn };
  }

  private locate(stop: number): Point {
    const { step } = this;
    const { row, column } = this.findStop(stop);
    return {
      x: style.border.x + (column + 0.5) * step.x,
      y: style.border.bottom + (row + 0.5) * step.y + (column % 2 ? style.wave : -style.wave),
    };
  }
}
