import { EventEmitter } from '../../../framework/core/EventEmitter';
import { Messages } from '../../../framework/core/Messages';
import { read } from '../../../framework/core/read';
import { SOFT_HYPHEN, splitHalfByWord } from '../../../framework/core/splitHalfByWord';
import { quarvel } from '../../../framework/quarvel';
import { Families, getFamily } from '../../model/families/Families';
import { Game } from '../../model/Game';
import type { SpawnSource } from '../../model/spawnOptions';
import type { UnitKind } from '../../model/UnitRecord';

/** The stages of each family as bits: bit 2 stands for stage 2. */
type StageMasks = Record<string, number>;

export interface LibraryRecord {
  opened: StageMasks;
  fresh: StageMasks;
}

/** Drops families that the game no longer has. */
const readMasks = read.table(readMask, read.keyOf(Families));
const readRecord = read.record({ opened: readMasks, fresh: readMasks });

const HIDDEN_CODES = ['dishes', 'multiCellBody', 'decorator', 'dragonmine', 'specialoffer'];
const HIDDEN_TYPES = ['generator', 'unitsshop'];

/**
 * The units that the player has discovered. A stage is opened when its first unit appears on the island, and fresh
 * until the player has looked at it in the library.
 */
export class UnitsLibrary extends EventEmitter<{ unitAvailable: [unit: UnitKind]; unitStatusChanged: [] }> {
  private readonly codesByType: Record<string, string[]> = {};
  private readonly opened: StageMasks;
  private readonly fresh: StageMasks;

  constructor(record?: unknown) {
    super();
    for (const { code, type } of Object.values(Families)) {
      if (!type) continue;
      this.codesByType[type] ??= [];
      this.codesByType[type].push(code);
    }
    const { opened = {}, fresh = {} } = readRecord(record) ?? {};
    this.opened = opened;
    this.fresh = fresh;
    for (const code of Object.keys(fresh)) {
      for (const stage of listStages(fresh[code]))
        if (this.isHidden({ code, stage }) || !this.isOpened({ code, stage })) remove(fresh, { code, stage });
    }
  }

  save(): LibraryRecord {
    return { opened: { ...this.opened }, fresh: { ...this.fresh } };
  }

  storeSave(): void {
    Game.currentGame?.storeSave();
  }

  isOpened(unit: UnitKind): boolean {
    return has(this.opened, unit);
  }

  isFresh(unit: UnitKind): boolean {
    return has(this.fresh, unit);
  }

  /** True for units that the library doesn't show. Only a damaged record contains a stage that doesn't exist. */
  isHidden({ code, stage }: UnitKind): boolean {
    const { type = '', units } = getFamily(code);
    const data = units[stage];
    if (!data) console.log('UNIT', code, stage);
    return !data || !!data.temporary || HIDDEN_CODES.includes(code) || HIDDEN_TYPES.includes(type);
  }

  hasOpened(code: string): boolean {
    return !!this.opened[code];
  }

  hasFresh(code: string): boolean {
    return !!this.fresh[code];
  }

  hasAnyFresh(codes = Object.keys(Families)): boolean {
    return codes.some((code) => this.hasFresh(code));
  }

  /** Lists the families of a type of which the player has opened a stage. */
  listAvailableByType(type: string): string[] {
    return this.listCodesByType(type).filter((code) => this.hasOpened(code));
  }

  listCodesByType(types: string | readonly string[]): string[] {
    return [types].flat().flatMap((type) => this.codesByType[type] ?? []);
  }

  /** Lists the families of these types that the library shows. */
  listShownCodes(types: readonly string[]): string[] {
    return this.listCodesByType(types).filter((code) => !HIDDEN_CODES.includes(code));
  }
  listShownUnits(code: string): UnitKind[] {
    return getFamily(code).units.flatMap(({ temporary }, stage) => (temporary ? [] : [{ code, stage }]));
  }

  getFamilyName(code: string): string {
    return findText(`Units.${code}.name`) ?? `${code} family`;
  }

  getUnitName(unit: UnitKind): string {
    return findUnitName(unit).replaceAll(SOFT_HYPHEN, '');
  }

  /** Returns the name for a narrow place, with a long one in two lines. */
  getUnitNameLines(unit: UnitKind): string[] {
    return splitHalfByWord(findUnitName(unit));
  }

  /** Returns the coins that the player gets for looking at a new unit. */
  calcRewardCoins({ stage }: UnitKind): number {
    return Math.round(3 * 1.3 ** stage);
  }

  /** True when the hero is on the island. */
  isHeroAvailable(code: string): boolean {
    return !!Game.currentGame?.orders.getMaker(code);
  }

  getCurrentHero(): string | undefined {
    return this.listCodesByType('hero').findLast((code) => this.isHeroAvailable(code));
  }

  /** Returns the hero whose ingredients currently appear. */
  getNextHero(): string | undefined {
    return this.listCodesByType('hero').find((code) => !this.isHeroAvailable(code));
  }

  getCurrentResource(): string {
    return this.listAvailableByType('resource').at(-1) ?? this.listCodesByType('resource')[0]!;
  }

  /** Returns the first fresh unit of the list. An entry without a stage stands for its whole family. */
  findFreshUnit<T extends Partial<UnitKind>>(list: readonly T[]): T | undefined {
    return list.find(
      ({ code, stage }) => code && (stage === undefined ? this.hasFresh(code) : this.isFresh({ code, stage })),
    );
  }

  findLastOpenedUnit<T extends Partial<UnitKind>>(list: readonly T[]): T | undefined {
    return list.findLast(({ code, stage }) => code && stage !== undefined && this.isOpened({ code, stage }));
  }

  /** Called when a unit of this kind appears on the island. */
  openUnit(unit: UnitKind): void {
    if (this.isOpened(unit)) return;
    add(this.opened, unit);
    if (!this.isHidden(unit)) add(this.fresh, unit);
    this.trigger('unitAvailable', unit);
    this.notify();
  }

  /** Called when the player has looked at the unit; pays its coins. */
  removeFresh(unit: UnitKind, fromNode?: SpawnSource): void {
    if (!this.isFresh(unit)) return;
    remove(this.fresh, unit);
    Game.currentGame?.addCoins(this.calcRewardCoins(unit), fromNode, { beginScale: 1 });
    this.notify();
  }

  private notify(): void {
    this.trigger('unitStatusChanged');
    quarvel.sideBar.resetByClassName('UnitsLibraryIcon');
    this.storeSave();
  }
}

/** A long word of a translation contains a soft hyphen where it may be broken. */
const findUnitName = ({ code, stage }: UnitKind) =>
  findText(`Units.${code}.stage${stage + 1}.name`) ?? `${code} stage ${stage + 1}`;

const findText = (key: string) => (Messages.has(key) ? String(Messages.get(key)) : undefined);

const has = (masks: StageMasks, { code, stage }: UnitKind) => ((masks[code] ?? 0) & (1 << stage)) !== 0;

function add(masks: StageMasks, { code, stage }: UnitKind): void {
  masks[code] = (masks[code] ?? 0) | (1 << stage);
}

function remove(masks: StageMasks, { code, stage }: UnitKind): void {
  const rest = (masks[code] ?? 0) & ~(1 << stage);
  if (rest) masks[code] = rest;
  else delete masks[code];
}

const listStages = (mask = 0) => [...mask.toString(2)].reverse().flatMap((bit, stage) => (bit === '1' ? [stage] : []));

/** Reads the bits, or the older format with the stages as keys. */
function readMask(mask: unknown): number | undefined {
  const stages = Object.keys(read.table(read.flag)(mask) ?? {}).map(Number);
  return read.whole(0, 2 ** 31 - 1)(mask) ?? (stages.reduce((sum, stage) => sum | (1 << stage), 0) || undefined);
}
