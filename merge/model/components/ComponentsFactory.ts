/*
 * Turns the stage data and the record of a unit into its components. The table pairs a data field
 * with a class, and the function walks it from top to bottom, appending to the list that the
 * caller passes in, so table order becomes list order. Data with `chest` and `bubble`, for
 * example, yields a Chest followed by a Bubble.
 */
import type { Component } from '../Component';
import type { StageData } from '../families/Family';
import type { Unit } from '../Unit';
import type { UnitRecord } from '../UnitRecord';
import { Bubble } from './Bubble';
import { Buildable } from './Buildable';
import { Castle } from './Castle';
import { Chest } from './Chest';
import { Collectible } from './Collectible';
import { Crystal } from './Crystal';
import { Dish } from './Dish';
import { DivideCollectible } from './DivideCollectible';
import { Fruit } from './Fruit';
import { Generator } from './Generator';
import { Grounded } from './Grounded';
import { HeroItem } from './HeroItem';
import { InstantWorker } from './InstantWorker';
import { MagicPlant } from './MagicPlant';
import { MakesOrder } from './MakesOrder';
import { Mineable } from './Mineable';
import { MiniGame } from './MiniGame';
import { MultiCell } from './MultiCell';
import { Pulsing } from './Pulsing';
import { ResourceCollectible } from './ResourceCollectible';
import { Shine } from './Shine';
import { SpecialOffer } from './SpecialOffer';
import { UnitsShopComponent } from './UnitsShopComponent';
import { Upgradable } from './Upgradable';

/**
 * A class whose constructor takes the unit alone fits too, since TypeScript accepts fewer
 * parameters.
 */
type ComponentClass = new (unit: Unit, record: UnitRecord) => Component;

/**
 * Component for each field of the stage data. The order matters: the first component that uses a tap consumes it, and a
 * constructor finds only the components before its own.
 */
const components: [keyof StageData, ComponentClass][] = [
  ['chest', Chest],
  ['fruit', Fruit],
  ['pulsing', Pulsing],
  ['bubble', Bubble],
  ['collectible', Collectible],
  ['divideCollectible', DivideCollectible],
  ['resourceCollectible', ResourceCollectible],
  ['shine', Shine],
  ['dish', Dish],
  ['makesorder', MakesOrder],
  ['mineable', Mineable],
  ['instantWorker', InstantWorker],
  ['buildable', Buildable],
  ['generator', Generator],
  ['upgradable', Upgradable],
  ['castle', Castle],
  ['multicell', MultiCell],
  ['crystal', Crystal],
  ['heroitem', HeroItem],
  ['specialoffer', SpecialOffer],
  ['magicplant', MagicPlant],
  ['minigame', MiniGame],
  ['unitsshop', UnitsShopComponent],
];

/** Creates the components of a new unit. */
export function ComponentsFactory(list: Component[], unit: Unit, record: UnitRecord): void {
  const data = unit.getData();
  // This flag comes from the record, not from the stage data, and is handled before the table, so
  // Grounded precedes the table's components. Its `save` writes the flag again.
  if (record.grounded) list.push(new Grounded(unit));
  for (const [key, Type] of components) {
    // Buildable also needs `unbuilt` in the record. Without it, data with `buildable` and
    // `upgradable` yields only Upgradable of the two.
    if (data[key] && (Type !== Buildable || record.unbuilt)) list.push(new Type(unit, record));
  }
}
