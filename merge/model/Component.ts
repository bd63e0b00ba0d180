import { getGame } from './Game';
import type { InfoRecord } from './InfoRecord';
import type { Merge } from './Merge';
import type { Unit } from './Unit';
import type { UnitRecord } from './UnitRecord';

/**
 * One behaviour of a unit: growing, mining, cooking. The unit asks each of its components in turn
 * and calls only what a component offers. A component holds state, never a view.
 */
export abstract class Component {
  constructor(readonly unit: Unit) {}

  /** Adds the component's fields to the stored record of the cell. */
  save?(record: UnitRecord): void;
  /** Stops the timers. */
  clear?(): void;
  /** The unit is no longer a building site. */
  buildingComplete?(): void;
  /** What the info panel shows, or nothing. */
  getInfo?(): InfoRecord | undefined;
  /** True when the tap was used. */
  handleClick?(): boolean;
  /** True when the touch is consumed and becomes neither a tap nor a drag. */
  handleTouchBegin?(): boolean;
  handleDragStart?(): boolean;
  handleDragMove?(x: number, y: number): void;
  /** True when the component used the drop. */
  handleDragEnd?(x: number, y: number): boolean;

  /** The running game. */
  protected get game(): Merge {
    return getGame();
  }

  /** Makes another unit, for example a prize. A component may not import `Unit`, which imports the components. */
  protected createUnit(record: UnitRecord): Unit {
    return this.unit.create(record);
  }

  /** Puts a new unit on a cell and shows it. */
  protected place(unit: Unit, x: number, y: number): void {
    this.game.putOnMap(unit, { x, y });
    this.game.map.showUnit(unit);
  }
}

/** The component class that `findComponent` looks for; subclasses count. */
export type ComponentType<T extends Component> = abstract new (...args: never[]) => T;
