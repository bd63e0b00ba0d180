import { call, delay, Node, type Point, repeatForever, Sprite, sequence } from '../../engine';
import { FONTS } from '../../framework/core/styles/FONTS';
import { EyeBooster } from '../../framework/levels/boosters/stacksBoosters';
import { EyeBoosterView } from '../../framework/levels/boosters/views/EyeBoosterView';
import { BOARD_GUN_ANIMATIONS } from '../../framework/levels/effects/views/boardGunAnimations';
import {
  AVAILABLE_MOVE_ANIMATIONS,
  type CellView,
  cellStyle,
  WRONG_MOVE_ANIMATIONS,
} from '../../framework/levels/effects/views/cellAnimations';
import { Rocket } from '../../framework/levels/effects/views/Rocket';
import type { Level } from '../../framework/levels/episodes/Level';
import { quarvel } from '../../framework/quarvel';
import { generateOnlyText } from '../../framework/ui/text/generateOnlyText';
import type { Sheet } from './Sheet';

const folders = ['games/stones/packed/'];
const COLUMNS = 5;

const placeOf = ({ x, y }: Point): Point => {
  const size = cellStyle.CELL_SIZE_PX;
  return { x: (x + 0.5) * size, y: (3.5 - y) * size };
};

class Cell extends Sprite implements CellView {
  constructor(readonly cell: Point) {
    super(`@stones#frame#stone_${'rgby'[(cell.x + 2 * cell.y) % 4]}`);
    const { x, y } = placeOf(cell);
    this.setPosition(x, y);
    this.setScale(0.85);
  }

  squeeze(): void {}
}

/**
 * Cells of a match-3 field. From the top: two hints at a move, a move that isn't allowed, and a rocket that flies over
 * the field.
 */
export const cells: Sheet = {
  folders,
  bundles: ['stones'],
  show({ scene }) {
    const field = new Node();
    field.setContentSize(COLUMNS * cellStyle.CELL_SIZE_PX, 4 * cellStyle.CELL_SIZE_PX);
    field.setAnchorPoint2();
    field.setPosition(scene.width / 2, scene.height / 2);
    scene.addChild(field);
    const rows = [0, 1, 2, 3].map((y) => Array.from({ length: COLUMNS }, (_, x) => new Cell({ x, y })));
    for (const cell of rows.flat()) field.addChild(cell);
    const dir = { col: 1, row: 0 };
    AVAILABLE_MOVE_ANIMATIONS.default(rows[0]![1]!, { start: { x: 1, y: 0 }, dir });
    for (const cell of rows[1]!.slice(1, 4)) AVAILABLE_MOVE_ANIMATIONS.slideHint(cell, { start: { x: 1, y: 1 }, dir });
    const repeat = () => {
      WRONG_MOVE_ANIMATIONS.default(rows[2]![2]!, { x: 3, y: 2 });
      const [from, to] = [
        { x: 0, y: 3 },
        { x: 4, y: 0 },
      ].map((cell) => ({ cell, place: placeOf(cell) }));
      const image = new Sprite('@stones#frame#stone_y');
      image.setScale(0.4, 0.8);
      const rocket = new Rocket(from!, to!, { rocket: image, columns: COLUMNS, duration: 1.2 });
      field.addChild(rocket, 20);
      rocket.aim();
    };
    repeat();
    field.runAction(repeatForever(sequence(delay(2), call(repeat))));
  },
};

/**
 * The board of a word game: the eye shows its hidden letters, then shots hit two letters and the whole board. Repeats.
 */
export const wordBoard: Sheet = {
  folders,
  bundles: ['boosters'],
  show({ scene }) {
    const letters = [...'HIDDENWORDS'];
    const board = Object.assign(new Node(), {
      letterGrid: new Node(),
      getPlace: (_row: number, column: number) => ({ x: 75 * (column + 0.5), y: 100 }),
      hideElements() {},
      showUpElements: () => shoot(),
      addHiddenLetters: () => letters.map((letter, column) => addLetter(letter, column)),
    });
    const addLetter = (letter: string, column: number) => {
      const label = generateOnlyText(letter, FONTS.BIG_BUTTON_TEXT!);
      const { x, y } = board.getPlace(0, column);
      label.setPosition(x, y);
      board.letterGrid.addChild(label);
      return label;
    };
    const shoot = () => {
      for (const [column, letter] of letters.entries()) addLetter(letter, column);
      const hit = [2, 7].map((column) => ({ row: 0, column }));
      BOARD_GUN_ANIMATIONS.byLetter(board, hit, () => {});
      const finish = () =>
        BOARD_GUN_ANIMATIONS.explosion(board, hit, () => {
          board.letterGrid.removeAllChildren();
          eye.giveBonus();
        });
      board.runAfter(1.5, finish);
    };
    board.setContentSize(75 * letters.length, 200);
    board.setAnchorPoint2();
    board.setScale(Math.min(1, scene.width / board.width));
    board.setPosition(scene.width / 2, scene.height * 0.35);
    board.addChild(board.letterGrid);
    scene.addChild(board);
    Object.assign(quarvel, { user: { episode: 9, level: 0 } });
    const eye = new EyeBooster(14, {} as Level);
    scene.addChild(new EyeBoosterView(eye, board));
    eye.giveBonus();
  },
};
