import { quarvel } from '../../../framework/quarvel';
import type { Cell } from '../Cell';
import { Component } from '../Component';
import { LAYER_UNITS } from '../mapLayers';
import type { Unit } from '../Unit';

interface Size {
  width: number;
  height: number;
}

/** The middle of some cells, seen from the middle of the one they are counted from, for cells drawn in that size. */
export function getShapeCenter(shape: readonly Cell[], cell: Size): Cell {
  const mean = (values: number[]) => values.reduce((sum, value) => sum + value, 0) / values.length;
  return {
    x: (cell.width * mean(shape.map(({ x, y }) => x + y))) / 2,
    y: (cell.height * mean(shape.map(({ x, y }) => x - y))) / 2,
  };
}

/** A unit too large for one cell: body units hold the other cells for it. They are never stored. */
export class MultiCell extends Component {
  /** The cells, counted from the unit's own, which comes first. */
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

  /** Takes the cells that are free. */
  occupite(): void {
    for (const [body, x, y] of this.listBodies()) if (!this.game.map.getUnit(x, y)) this.putBody(body, x, y);
  }

  /** Takes back its cells from whoever got there. Who finds no other place may stay, and so may other large units. */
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

  /** The middle of all its cells, seen from the middle of the unit's own cell. */
  getCenter(cell: Size): Cell {
    return getShapeCenter(this.shape, cell);
  }

  private listBodies(): [Unit, number, number][] {
    const { x, y } = this.unit;
    return this.shape.slice(1).map((side, index) => [this.bodyUnits[index + 1], x + side.x, y + side.y]);
  }

  private putBody(body: Unit, x: number, y: number): void {
    body.setPosition(x, y);
    this.game.map.add(LAYER_UNITS, x, y, body);
  }
}
