import { delay, ease, easeIn, moveTo, Node, removeSelf, Sprite, scaleTo, sequence, type Touch } from '../../../engine';
import { animateAppear } from '../../../framework/levels/boosters/views/animateAppear';
import { goalCollectSound } from '../../../framework/levels/play/goalCollectSound';
import { onClick } from '../../../framework/ui/pointer';
import { createPlate } from '../../../framework/ui/sprites/createPlate';
import type { Place } from '../Field';
import type { Stones } from '../Stones';

const CELL = 112;
const STONE = 108;
/** Width of the frame around the stones. */
const FRAME = { side: 40, top: 40, bottom: 54 };
const POP_SECONDS = 0.15;
const FALL_SECONDS = 0.25;
/** Longest time between the taps of a double tap. */
const DOUBLE_TAP_MS = 300;

/** Shows the stones and passes taps on them to the game. */
export class FieldView extends Node {
  /** The stones' sprites, in the same order as `Field.columns`. */
  private readonly columns: Sprite[][];
  /** In the clock of touches. */
  private lastTap = Number.NEGATIVE_INFINITY;

  constructor(private readonly game: Stones) {
    super();
    const { columns } = game.field;
    const rows = game.levelContent.stones.length;
    this.setContentSize(columns.length * CELL + 2 * FRAME.side, rows * CELL + FRAME.top + FRAME.bottom);
    this.setAnchorPoint(0.5, 0.5);
    this.addFrame(columns.length, rows);
    this.columns = columns.map((stones, column) => stones.map((colour, row) => this.addStone(colour, { column, row })));
    game.onPaint = this.createListener((places) => this.showPainted(places));
    game.onRemove = this.createListener((places) => this.remove(places));
  }

  private addFrame(columns: number, rows: number): void {
    const frame = createPlate('@stones#frame#field', this);
    this.put(frame, {}, -1);
    for (let column = 0; column < columns; column++)
      for (let row = 0; row < rows; row++) {
        const cell = new Sprite('@stones#frame#cell');
        const { x, y } = placeOf({ column, row });
        cell.setPosition(x, y);
        this.addChild(cell, -1);
      }
  }

  private addStone(colour: string, place: Place): Sprite {
    const sprite = new Sprite(`@stones#frame#stone_${colour}`);
    const { x, y } = placeOf(place);
    sprite.setPosition(x, y);
    sprite.setScale(STONE / sprite.width);
    const isReady = (touch: Touch) => this.isFirstTap(touch);
    onClick(sprite, () => this.game.tap(this.findPlace(sprite)), { noThrottle: true, isReady });
    this.addChild(sprite);
    return sprite;
  }

  /** The second tap of a double tap can reach a neighbour of the removed stones and would cost a move. */
  private isFirstTap({ time }: Touch): boolean {
    if (time - this.lastTap < DOUBLE_TAP_MS) return false;
    this.lastTap = time;
    return true;
  }

  /** Returns the stone's present place, which changes when it falls. */
  private findPlace(sprite: Sprite): Place {
    const column = this.columns.findIndex((sprites) => sprites.includes(sprite));
    return { column, row: this.columns[column]?.indexOf(sprite) ?? -1 };
  }

  private showPainted(places: readonly Place[]): void {
    for (const { column, row } of places) {
      const brush = new Sprite('@boosters_before#frame#booster_5');
      animateAppear(brush, { target: this.columns[column]![row]!, scale: 0.7 });
    }
    for (const [column, sprites] of this.columns.entries())
      for (const [row, sprite] of sprites.entries())
        sprite.setSpriteFrame(`@stones#frame#stone_${this.game.field.columns[column]![row]}`);
  }

  private remove(places: readonly Place[]): void {
    goalCollectSound();
    const gone = new Set(places.map(({ column, row }) => this.columns[column]![row]!));
    for (const sprite of gone) sprite.runAction(sequence(scaleTo(POP_SECONDS, 0), removeSelf()));
    for (const [column, sprites] of this.columns.entries()) {
      const left = sprites.filter((sprite) => !gone.has(sprite));
      this.columns[column] = left;
      for (const [row, sprite] of left.entries()) {
        const { x, y } = placeOf({ column, row });
        if (sprite.y !== y) sprite.runAction(sequence(delay(POP_SECONDS), ease(moveTo(FALL_SECONDS, x, y), easeIn(2))));
      }
    }
  }
}

const placeOf = ({ column, row }: Place) => ({
  x: FRAME.side + (column + 0.5) * CELL,
  y: FRAME.bottom + (row + 0.5) * CELL,
});
