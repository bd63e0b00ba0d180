import { getGame } from './Game';
import type { InfoRecord } from './InfoRecord';
import type { Merge } from './Merge';
import type { Unit } from './Unit';
import type { UnitRecord } from './UnitRecord';

/**
 * One behaviour of a unit, such as growing or mining. The unit calls the methods that a component has. Components hold
 * state and have no views.
 */
export abstract class Component {
  constructor(readonly unit: Unit) {}

  /** Adds the component's fields to the saved record. */
  save?(record: UnitRecord): void;
  /** Stops all timers. */
  clear?(): void;
  /** Called when the unit stops being a building site. */
  buildingComplete?(): void;
  /** Returns the content of the info panel. */
  getInfo?(): InfoRecord | undefined;
  /** Returns true when the tap is consumed. */
  handleClick?(): boolean;
  /** Returns true when the touch is consumed and starts neither a tap nor a drag. */
  handleTouchBegin?(): boolean;
  handleDragStart?(): boolean;
  handleDragMove?(x: number, y: number): void;
  /** Returns true when the drop is consumed. */
  handleDragEnd?(x: number, y: number): boolean;

  protected get game(): Merge {
    return getGame();
  }

  /** Creates a unit, for example a prize. Components can't import `Unit` without a cycle. */
  protected createUnit(record: UnitRecord): Unit {
    return this.unit.create(record);
  }

  /** Puts a new unit on a cell and shows it. */
  protected place(unit: Unit, x: number, y: number): void {
    this.game.putOnMap(unit, { x, y });
    this.game.map.showUnit(unit);
  }
}

/** Argument of `findComponent`, which finds subclasses too. */
export type ComponentType<T extends Component> = abstract new (...args: never[]) => T;
