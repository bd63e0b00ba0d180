/*
 * Plays one minesweeper round without a person. Opening a rock reports its number through a
 * callback, which fills `numbers`; `chooseRock` reads that map to pick the next rock and records
 * deduced bombs in `bombs`. The loop ends when the field is finished or a bomb is opened.
 */
import { noop } from '../../framework/core/noop';
import { listNeighbours, type Place, WIDTH } from '../../merge/minigames/mine/MineField';
import { MineSweeper } from '../../merge/minigames/mine/MineSweeper';

const CORNER: Place = { col: 0, row: 0 };
/**
 * Maps and sets compare objects by identity, so equal places need a string key to match.
 */
const keyOf = ({ col, row }: Place) => `${col},${row}`;

/**
 * Plays a round in the dragon's mine: opens rocks that are safe by the numbers, and guesses where the numbers say
 * nothing.
 */
export function digMine(): void {
  const mine = new MineSweeper();
  const numbers = new Map<string, { place: Place; bombs: number }>();
  const bombs = new Set<string>();
  let isOver = false;
  mine.onOpen = (place, amount) => void numbers.set(keyOf(place), { place, bombs: amount });
  mine.onAskContinue = noop;
  mine.onOpenBomb = (place) => {
    isOver = true;
    mine.explode(place);
  };
  mine.open(CORNER);
  while (!isOver && !mine.isFinished()) mine.open(chooseRock(mine, numbers, bombs));
}

function chooseRock(
  mine: MineSweeper,
  numbers: ReadonlyMap<string, { place: Place; bombs: number }>,
  bombs: Set<string>,
): Place {
  let guess: Place | undefined;
  let leastRisk = 1;
  for (const { place, bombs: amount } of numbers.values()) {
    const closed = listNeighbours(place).filter((one) => mine.isClosed(one));
    const unsure = closed.filter((one) => !bombs.has(keyOf(one)));
    // Bombs not yet located around this number: 3 with four closed neighbours, one a known bomb,
    // leaves 2 among 3 unsure rocks, a risk of 2/3.
    const left = amount - (closed.length - unsure.length);
    if (unsure.length === 0) continue;
    if (left === 0) return unsure[0]!;
    if (left === unsure.length) {
      for (const one of unsure) bombs.add(keyOf(one));
      // Starts over because the new bombs may settle numbers already passed. Each restart adds at
      // least one bomb, so the recursion ends.
      return chooseRock(mine, numbers, bombs);
    }
    if (left / unsure.length < leastRisk) {
      leastRisk = left / unsure.length;
      guess = unsure[0];
    }
  }
  return guess ?? findUnknown(mine, bombs);
}

/** Returns a closed rock without a number beside it. */
function findUnknown(mine: MineSweeper, bombs: Set<string>): Place {
  // The rows have no upper limit: the search ends only at a closed rock that isn't a known bomb.
  for (let row = 0; ; row++)
    for (let col = 0; col < WIDTH; col++) {
      const place = { col, row };
      if (mine.isClosed(place) && !bombs.has(keyOf(place))) return place;
    }
}
