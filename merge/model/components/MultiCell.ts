import { quarvel } from '../../../framework/quarvel';
import type { Cell } from '../Cell';
import { Component } from '../Component';
import { LAYER_UNITS } from '../mapLayers';
import type { Unit } from '../Unit';

interface Size {
  width: number;
  height: number;
}

/** Returns the centre of a shape relative to the centre of its first cell, for cells of the given size. */
export function getShapeCenter(shape: readonly Cell[], cell: Size): Cell {
  const mean = (values: number[]) => values.reduce((sum, value) => sum + value, 0) / values.length;
  return {
    x: (cell.width * mean(shape.map(({ x, y }) => x + y))) / 2,
    y: (cell.height * mean(shape.map(({ x, y }) => x - y))) / 2,
  };
}

/** A unit that covers several cells. Body units occupy the further cells; they are never saved. */
export class MultiCell extends Component {
  /** Offsets of the cells. The unit's own cell comes first. */
  readonly shape: readonly Cell[];
  readonly bodyUnits: readonly Unit[];

  constructor(unit: Unit) {
    super(unit);
    this.shape = unit.getData().multicell!;
    this.bodyUnits = this.shape.map(() => {
      const body = this.createUnit({ code: 'multiCellBody', stage: 0 });
      body.head = unit;
      return body;
    });
  }

  /** Occupies the shape's free cells. */
  occupite(): void {
    for (const [body, x, y] of this.listBodies()) if (!this.game.map.getUnit(x, y)) this.putBody(body, x, y);
  }

  /** Occupies all cells of the shape and moves other units away. Large units, and units without a free cell, stay. */
  restore(): void {
    const { map } = this.game;
    for (const [body, x, y] of this.listBodies()) {
      const intruder = map.getUnit(x, y);
      if (intruder === body) continue;
      const free = intruder && !intruder.head && map.findEmptySlot(x, y);
      if (free) intruder.move(free.x, free.y);
      if (map.getUnit(x, y)) continue;
      this.putBody(body, x, y);
      quarvel.eventLogger.logEvent('restore_multicellbody');
    }
  }

  remove(): void {
    for (const body of this.bodyUnits) if (body.x !== undefined) body.remove();
  }

  /** Returns the centre of the shape relative to the centre of the unit's own cell. */
  getCenter(cell: Size): Cell {
    return getShapeCenter(this.shape, cell);
  }

  private listBodies(): [Unit, number, number][] {
    const { x, y } = this.unit;
    return this.shape.slice(1).map((side, index) => [this.bodyUnits[index + 1]!, x + side.x, y + side.y]);
  }

  private putBody(body: Unit, x: number, y: number): void {
    body.setPosition(x, y);
    this.game.map.add(LAYER_UNITS, x, y, body);
  }
}
