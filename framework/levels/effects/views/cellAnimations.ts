import {
  delay,
  ease,
  easeIn,
  easeOut,
  moveBy,
  moveTo,
  type Node,
  type Point,
  repeat,
  repeatForever,
  rotateTo,
  scaleTo,
  sequence,
  spawn,
} from '../../../../engine';
import { styleTable } from '../../../core/styles/styles';
import { levels } from '../../../levelsNamespace';

export const cellStyle = styleTable('Cell', {
  CELL_SIZE_PX: 100,
  wrongMove: { move: 30 },
});

/** A cell of a match-3 field. Rows are counted downwards. */
export interface CellView extends Node {
  readonly cell: Point;
  /** Squashes the cell for a moment. */
  squeeze(scale: number): void;
}

/** A swap of two cells. */
export interface CellMove {
  start: Point;
  dir: { col: number; row: number };
}

const REST_SECONDS = 3;

/**
 * Hints at a possible move. Each animation repeats until the cell's actions are stopped. A game's style chooses one:
 * `AVAILABLE_MOVE_ANIMATIONS.slideHint(view, move)`.
 */
export const AVAILABLE_MOVE_ANIMATIONS = {
  /** The cell leans towards the move three times, and rests. */
  default(view: CellView, { dir }: CellMove): void {
    const { x, y, scaleX: scale } = view;
    const size = cellStyle.CELL_SIZE_PX;
    const lift = dir.row === 0 ? 0.075 * size : 0;
    const lean = moveTo(0.35, x + 0.16 * size * dir.col, y - 0.16 * size * dir.row + lift);
    const step = sequence(
      ease(spawn(scaleTo(0.35, 1.1 * scale), lean), easeIn(3.5)),
      ease(spawn(scaleTo(0.35, scale), moveTo(0.35, x, y)), easeOut(3.5)),
    );
    view.runAction(repeatForever(sequence(repeat(step, 3), delay(REST_SECONDS))));
  },

  /** The first cell slides towards its partner, and the others wobble. */
  slideHint(view: CellView, { start, dir }: CellMove): void {
    const isFirst = view.cell.x === start.x && view.cell.y === start.y;
    if (isFirst) slide(view, dir);
    else wobble(view);
  },
};

function slide(view: CellView, { col, row }: CellMove['dir']): void {
  const { x, y, scaleX: scale } = view;
  const step = { x: 0.2 * cellStyle.CELL_SIZE_PX * col, y: -0.2 * cellStyle.CELL_SIZE_PX * row };
  const back = 0.3;
  view.zOrder = 10;
  view.runAction(
    repeatForever(
      sequence(
        spawn(moveBy(0.45, step.x, step.y), scaleTo(0.45, 1.1 * scale)),
        moveBy(0.2, -back * step.x, -back * step.y),
        moveBy(0.2, back * step.x, back * step.y),
        ease(spawn(moveTo(0.4, x, y), scaleTo(0.4, scale)), easeOut(1)),
        delay(0.5),
      ),
    ),
  );
}

function wobble(view: CellView): void {
  const { rotation, scaleX: scale } = view;
  const turn = sequence(
    ease(rotateTo(0.35, rotation - 5), easeIn(2)),
    rotateTo(0.175, rotation + 5),
    rotateTo(0.175, rotation - 5),
    rotateTo(0.35, rotation),
  );
  const grow = sequence(scaleTo(0.35, 1.1 * scale), delay(0.35), scaleTo(0.35, scale));
  view.runAction(repeatForever(sequence(delay(0.1), spawn(grow, turn), delay(0.6))));
}

const WRONG_MOVE_SECONDS = 0.1;

/** Animations of a cell after a swap that isn't allowed. */
export const WRONG_MOVE_ANIMATIONS = {
  /** The cell jumps towards the other one and back. The game ignores moves until the end. */
  default(view: CellView, target: Point): void {
    const { x, y, scaleX: scale } = view;
    const { move } = cellStyle.wrongMove;
    const isColumn = target.x === view.cell.x;
    const jump = { x: move * Math.sign(target.x - view.cell.x), y: move * Math.sign(view.cell.y - target.y) };
    levels.currentGame?.counter.setTimeout(() => {}, 1000 * WRONG_MOVE_SECONDS);
    view.squeeze(1);
    const [wide, high] = isColumn ? [1.1, 0.9] : [0.9, 1.1];
    const squash = scaleTo(WRONG_MOVE_SECONDS, wide * scale, high * scale);
    view.runAction(
      sequence(
        spawn(moveTo(WRONG_MOVE_SECONDS, x + jump.x, y + jump.y), squash),
        spawn(moveTo(WRONG_MOVE_SECONDS, x, y), scaleTo(WRONG_MOVE_SECONDS, scale)),
      ),
    );
  },
};
