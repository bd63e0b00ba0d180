import { forMode, Node, type Point, Sprite } from '../../../../engine';
import { LEVELS_PER_EPISODE } from '../../../core/humanReadableNumber';
import type { BonusWorld, BonusWorldChest } from '../BonusWorld';
import { BonusWorldChestView } from './BonusWorldChestView';
import { BonusWorldLevelView } from './BonusWorldLevelView';
import { bonusWorldStyle as style } from './bonusWorldStyles';
import { PathFigure } from './PathFigure';

/** Above all levels and chests. */
const Z_FIGURE = 100;

/** The winding path with its levels and chests. */
export class BonusWorldPath extends Node {
  readonly levels: BonusWorldLevelView[] = [];
  private readonly chests = new Map<BonusWorldChest, BonusWorldChestView>();
  private readonly figure?: PathFigure;

  constructor(private readonly world: BonusWorld) {
    super();
    const chests = world.listChests();
    const columns = forMode(style.columns);
    const rows = Math.ceil((LEVELS_PER_EPISODE + chests.length) / columns);
    const { x, y } = forMode(style.step);
    this.setContentSize(columns * x, rows * y);
    this.setAnchorPoint(0.5, 0.5);
    let stop = 0;
    for (let levelNo = 0; levelNo < LEVELS_PER_EPISODE; levelNo++) {
      const level = new BonusWorldLevelView(world, levelNo, findTurn(stop));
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
      this.figure.standOn(...this.findGoal(world.getShownProgress()));
      this.addChild(this.figure, Z_FIGURE);
    }
    world.onChangeProgress = this.createListener(() => this.showProgress());
    world.onOpenChest = this.createListener((chest, done) =>
      this.chests.get(chest)!.open(done),
    ) as typeof world.onOpenChest;
  }

  private showProgress(): void {
    const progress = this.world.getProgress();
    this.levels[progress - 1]?.pass();
    this.levels[progress]?.begin();
    this.figure?.jumpOnto(...this.findGoal(progress));
  }

  /** Returns the place of the figure: the current level, or the last chest when all levels are passed. */
  private findGoal(progress: number): Parameters<PathFigure['jumpOnto']> {
    const level = this.levels[progress];
    return level ? [level] : [[...this.chests.values()].at(-1)!, { isChest: true }];
  }

  /** Adds a level or chest, with dots that lead to it from the previous one. Lower ones overlap higher ones. */
  private place(node: Node, stop: number): void {
    const { x, y } = this.locate(stop);
    node.setPosition(x, y);
    this.addChild(node, Z_FIGURE - 1 - stop);
    if (stop === 0) return;
    const from = this.locate(stop - 1);
    for (let dot = 1; dot <= style.dots; dot++) {
      const share = dot / (style.dots + 1);
      const sprite = new Sprite(`@${this.world.config.bundle}#frame#dot`);
      sprite.setPosition(from.x + share * (x - from.x), from.y + share * (y - from.y));
      this.addChild(sprite);
    }
  }

  private locate(stop: number): Point {
    const columns = forMode(style.columns);
    const step = forMode(style.step);
    const row = Math.floor(stop / columns);
    const place = stop % columns;
    const column = row % 2 ? columns - 1 - place : place;
    return { x: (column + 0.5) * step.x, y: (row + 0.5) * step.y + (column % 2 ? style.wave : -style.wave) };
  }
}

/** Returns the side at which the path turns upwards at this stop: -1 for the left one, 1 for the right one. */
function findTurn(stop: number): -1 | 1 | undefined {
  const columns = forMode(style.columns);
  if ((stop + 1) % columns !== 0) return undefined;
  return Math.floor(stop / columns) % 2 ? -1 : 1;
}
