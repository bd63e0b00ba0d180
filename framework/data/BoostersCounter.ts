import { noop } from '../core/noop';
import { read } from '../core/read';
import { quarvel } from '../quarvel';
import { DataLoader } from './DataLoader';
import { DataLoaderTypes } from './DataLoaderTypes';

/** Ids of the boosters before a level that a new player starts with, by type of game. */
const boostersByType: Partial<Record<string, number[]>> = { match3: [5, 6, 7], solitaire: [10, 11, 12] };
const INIT_AMOUNT = 2;
const readAmounts = read.table(read.amount);

/** The player's boosters, by id. Emits "boosterUsed" with the id on the event bus. */
export class BoostersCounter {
  onChangeListener: (id: number) => void = noop;
  readonly onChangeListeners: Record<string, () => void> = {};

  private readonly initialIds = [...(boostersByType[quarvel.config.type] ?? [])];
  private readonly hintIds: number[] = [];
  private data: Record<number, number>;

  constructor() {
    this.data = readAmounts(DataLoader.load(DataLoaderTypes.BOOSTERS_COUNTER)) ?? {};
    if (this.addInitAmount()) this.save();
  }

  /**
   * Introduces the boosters that the game offers during its levels. Every player starts with some of each. Those in
   * `hints` show the player a move or a word.
   */
  introduce(ids: readonly number[], { hints = [] }: { hints?: readonly number[] } = {}): void {
    this.initialIds.push(...ids);
    this.hintIds.push(...hints);
    if (this.addInitAmount()) this.save();
  }

  isHint(id: number): boolean {
    return this.hintIds.includes(id);
  }

  getAmount(id: number): number {
    return this.data[id] ?? 0;
  }

  canUse(id: number): boolean {
    return this.getAmount(id) > 0;
  }

  totalAmount(): number {
    return Object.values(this.data).reduce((sum, amount) => sum + amount, 0);
  }

  add(id: number, amount = 1): void {
    this.setAmount(id, this.getAmount(id) + amount);
  }

  setAmount(id: number, amount: number): void {
    if (amount === this.getAmount(id)) return;
    this.data[id] = amount;
    this.save();
    this.runChangeListeners(id);
  }

  use(id: number): void {
    if (!this.canUse(id)) return;
    this.setAmount(id, this.getAmount(id) - 1);
    quarvel.eventBus.trigger('boosterUsed', id);
  }

  getInfo(): Record<number, number> {
    return this.data;
  }

  updateInfo(amounts: Record<number, number>, fromServer = false): void {
    this.data = readAmounts(amounts) ?? this.data;
    this.addInitAmount();
    this.save(fromServer);
  }

  private addInitAmount(): boolean {
    const missing = this.initialIds.filter((id) => !(id in this.data));
    for (const id of missing) this.data[id] = INIT_AMOUNT;
    return missing.length > 0;
  }

  private runChangeListeners(id: number): void {
    this.onChangeListener(id);
    for (const listener of Object.values(this.onChangeListeners)) listener();
  }

  private save(fromServer = false): void {
    DataLoader.save(DataLoaderTypes.BOOSTERS_COUNTER, this.data);
    if (!fromServer) quarvel.synchronizer.addUpdateTask('boosters');
  }
}
