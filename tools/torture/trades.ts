/*
 * Buys from the island's markets, its energy and coin products and the energy lottery, and checks
 * that purchases stay whole. Each seeded round calls trade, which kills the page at single writes,
 * buys from outdated tiles and buys with little room. To compare two moments, describe flattens a
 * world into a record and compare lists the differences. Outcomes gather by name in one shared
 * map, which is printed after the last round.
 */
import { Dice } from '../../framework/core/testing/Dice';
import { ONE_HOUR } from '../../framework/core/time/durations';
import { DataLoader } from '../../framework/data/DataLoader';
import { quarvel } from '../../framework/quarvel';
import { Product } from '../../framework/store/Product';
import { TABS } from '../../framework/store/TABS';
import { TileModel } from '../../framework/store/tiles/TileModel';
import { VirtualProducts } from '../../framework/store/VirtualProducts';
import { UnitsShopTileModel } from '../../merge/economy/market/UnitsShopTileModel';
import { islandProducts } from '../../merge/economy/shop/islandProducts';
import { countBelongings } from '../../merge/model/testing/countBelongings';
import { handClock } from '../../merge/model/testing/handClock';
import { meadow } from '../../merge/model/testing/islandLevel';
import { TestWorld } from '../../merge/model/testing/TestWorld';
import { report } from '../report';
import { silently } from '../silently';

const ROUNDS = 3;
const MARKETS = [TABS.UNITS_FRUIT, TABS.UNITS_RESOURCE, TABS.UNITS_DISCOUNT];
/** Time in which everything that a purchase starts has ended. */
const REST = 9000;
const noop = () => {};

type Belongings = Record<string, number>;

const results = new Map<string, { tries: number; faults: string[] }>();
/**
 * Counts a try under its name, and a fault only when there is a text. False and the empty string
 * both pass, so callers can write `condition && text` or join an empty list.
 */
function note(name: string, fault?: string | false): void {
  const result = results.get(name) ?? { tries: 0, faults: [] };
  results.set(name, result);
  result.tries++;
  if (fault) result.faults.push(fault);
}

function open(): TestWorld {
  const world = new TestWorld({ level: meadow(12), player: { gold: 5000, level: 8 } });
  const game = world.start();
  for (const code of ['wheat', 'apple', 'wood', 'stone']) game.unitsLibrary.openUnit({ code, stage: 0 });
  game.setCoins(20_000);
  quarvel.lives.setAmount(50);
  for (const tab of MARKETS) listProducts(world, tab);
  game.energyLottery.initializeLots();
  world.wait(3000);
  return world;
}

function listProducts({ game }: TestWorld, tab: number) {
  const shop = game.unitsShop[tab]!;
  shop.init();
  return shop.generateProducts();
}

/**
 * The lottery and the cheap energy have no amounts, so their saved state becomes the key itself. A
 * changed state then shows up as two differences: the old key goes from 1 to 0, the new one from 0
 * to 1.
 */
const describe = (world: TestWorld): Belongings => ({
  ...countBelongings(world),
  [`lottery ${JSON.stringify(world.game.energyLottery.save())}`]: 1,
  [`cheap energy ${JSON.stringify(world.game.energyProducts.save())}`]: 1,
});

const compare = (one: Belongings, other: Belongings): string[] =>
  Object.keys({ ...one, ...other })
    .filter((key) => one[key] !== other[key])
    .map((key) => `${key}: ${one[key] ?? 0} became ${other[key] ?? 0}`);

/**
 * Starts the game on a copy of the stored state and describes what the player has. The running
 * game is stopped first, so that it can't write into the restored records. All states of a
 * purchase are opened at the same time, so amounts that depend on the clock don't differ between
 * them.
 */
function restore(world: TestWorld, stored: ReadonlyMap<string, string>, now: number): Belongings {
  if (!world.game.stopped) world.game.stop();
  world.stored.clear();
  for (const [key, text] of stored) world.stored.set(key, text);
  handClock.goTo(now);
  world.start();
  return describe(world);
}

/** Buys something, and then opens the game on each state of local storage: the purchase must be whole or absent. */
function killAtEachWrite(name: string, random: Dice, buy: (world: TestWorld) => unknown): void {
  const world = open();
  world.wait(random.random(1000));
  // Pending saves are written now, so that the first state holds everything from before the
  // purchase.
  DataLoader.processSaveQueue();
  // With the clock at 50,000, the purchase has until 59,000 to end, and every state is opened at
  // 60,000.
  const now = handClock.now + REST + 1000;
  const states = [new Map(world.stored)];
  world.onStored = () => void states.push(new Map(world.stored));
  buy(world);
  world.wait(REST);
  // Restarted games may write too, and their states must not join the list that is walked below.
  world.onStored = noop;
  const before = restore(world, states[0]!, now);
  const after = restore(world, states.at(-1)!, now);
  // Without this, a purchase that changes nothing would pass, as all its states would look alike.
  note(name, compare(before, after).length === 0 && 'nothing was bought');
  for (const [index, stored] of states.entries()) {
    const killed = restore(world, stored, now);
    const missing = compare(after, killed);
    // A state is torn when it equals neither end. If 100 gold and no unit become 80 gold and one
    // unit, then 80 gold without the unit is torn, while 100 gold without it is just a purchase
    // that never happened.
    const isTorn = missing.length > 0 && compare(before, killed).length > 0;
    note(name, isTorn && `write ${index} of ${states.length}: ${missing.slice(0, 4).join('; ')}`);
  }
  world.stop();
}

/** Buys one product eight times at once, and another one from a tile that is older than the latest delivery. */
function buyFromOldTiles(tab: number, place: number): void {
  const world = open();
  const product = listProducts(world, tab)[place]!;
  const { left } = product;
  const tile = new UnitsShopTileModel(product);
  // No time passes between the eight calls. With 3 in stock, a fourth success is a fault.
  const sold = Array.from({ length: 8 }, () => tile.buy()).filter(Boolean).length;
  note('eight purchases at once', sold > left && `${left} in stock, ${sold} sold`);
  world.stop();

  const other = open();
  const old = new UnitsShopTileModel(listProducts(other, tab)[place]!);
  other.wait(30 * ONE_HOUR);
  const count = () => Object.keys(other.describe()).length;
  // Coins and gold are added up, so a payment in either one lowers the sum.
  const before = { units: count(), money: other.game.coins + other.player.gold };
  const isSold = old.buy();
  const got = count() - before.units;
  const isPaid = other.game.coins + other.player.gold < before.money || old.isFree();
  // A sale must bring exactly the product's amount and be paid or free; a refusal must bring no
  // unit.
  const isRight = got === (isSold ? old.product.amount : 0) && (isPaid || !isSold);
  note('purchases from before a delivery', !isRight && `sold ${isSold}, paid ${isPaid}, ${got} units`);
  other.stop();
}

/** Buys units on an island with so many free cells. A refused purchase must change nothing. */
function buyWithoutRoom(free: number, random: Dice): void {
  const world = new TestWorld({ level: meadow(6), player: { gold: 5000, level: 8 } });
  const { map } = world.start();
  world.game.setCoins(20_000);
  while (map.countEmptySlots() > free)
    world.game.place({ code: 'wheat', stage: random.random(3) }, map.findEmptySlot(2, 2)!);
  for (const tab of MARKETS)
    for (const product of listProducts(world, tab)) {
      const before = describe(world);
      const isSold = TileModel.Create(product).buy(noop);
      const changes = isSold ? [] : compare(before, describe(world));
      // With no free cell, any sale is a fault. With one, a sale passes unchecked, and only
      // refusals are compared.
      note(`purchases with ${free} free cells`, free === 0 && isSold ? 'sold without room' : changes.join('; '));
      world.wait(3000);
    }
  world.stop();
}

function trade(random: Dice): void {
  for (const tab of MARKETS) {
    const { length } = listProducts(open(), tab);
    for (let place = 0; place < length; place++) {
      killAtEachWrite('the market, killed at each write', random, (world) =>
        TileModel.Create(listProducts(world, tab)[place]!).buy(noop),
      );
      buyFromOldTiles(tab, place);
    }
    // The purchase and the delivery follow each other without a pause and are judged as one step.
    killAtEachWrite('a paid delivery, killed at each write', random, (world) => {
      TileModel.Create(listProducts(world, tab)[0]!).buy(noop);
      world.game.unitsShop[tab]!.buyRefresh();
    });
  }
  for (const key of ['buyEnergy350', 'softCurrencySmall', 'softCurrencyLarge'])
    killAtEachWrite('energy and coins, killed at each write', random, () =>
      TileModel.Create(Product.Create(key)).buy(noop),
    );
  // The lot is used up before its energy is added, so a write between the two could lose the
  // reward.
  killAtEachWrite('the energy lottery, killed at each write', random, ({ game }) =>
    game.addReward('energy', game.energyLottery.useLot(random.random(9))!),
  );
  for (const free of [0, 1]) buyWithoutRoom(free, random);
}

/** Buys everything that the island sells, and kills the page at every single write to local storage. */
export function run(): void {
  Object.assign(VirtualProducts, islandProducts);
  for (let seed = 1; seed <= ROUNDS; seed++) {
    const random = new Dice(seed);
    // The game and the test draw from the same dice, so a seed repeats its round.
    Math.random = () => random.nextDouble();
    silently(() => trade(random));
  }
  for (const [name, { tries, faults }] of results) report(`${name}: ${tries} tries`, faults);
  handClock.release();
}
