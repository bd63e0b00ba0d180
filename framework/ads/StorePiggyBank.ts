import { read } from '../core/read';
import { LongTimeout } from '../core/time/LongTimeout';
import { parseInterval } from '../core/time/parseInterval';
import { readStart } from '../core/time/wallClock';
import { Availables } from '../data/Availables';
import { DataLoader } from '../data/DataLoader';
import { DataLoaderTypes } from '../data/DataLoaderTypes';
import { quarvel } from '../quarvel';
import { findMoneyProduct, type MoneyProduct, MoneyProducts } from '../store/MoneyProducts';
import type { PiggyBank, PiggyBankRecord } from './PiggyBank';

/** Products by level, which is the player's spending class at the start of an offer. */
const products = ['piggybank500', 'piggybank1800', 'piggybank6000', 'piggybank25000'];

const readLevel = read.whole(0, products.length - 1);
const readRecord = read.record({
  active: read.flag,
  when: read.time,
  level: readLevel,
  amount: read.amount,
  last: read.record({ level: readLevel, amount: read.amount }, 'level', 'amount'),
});

/** Collects gold with every won level; the player can buy it all for the price of the first half. */
export class StorePiggyBank implements PiggyBank {
  static readonly WINS_TO_FULFILL = 10;
  /** A full bank holds this much more than at the start. */
  static readonly MAX_COEF = 1.4;

  private readonly lifetime = parseInterval(quarvel.config.debugMode ? '10 minutes' : '3 days');
  private readonly intermission = parseInterval(quarvel.config.debugMode ? '2 days' : '3 days');
  private readonly baseAmounts = products.map((key) => MoneyProducts[key]?.reward?.gold ?? 0);
  private timer?: LongTimeout;
  private data: PiggyBankRecord;

  constructor() {
    const {
      active = false,
      when,
      level = 0,
      amount = this.baseAmounts[level]!,
      last,
    } = readRecord(DataLoader.load(DataLoaderTypes.PIGGY_BANK)) ?? {};
    this.data = { active, when: when && readStart(when), level, amount, last };
    products.forEach((key, productLevel) => {
      const row = MoneyProducts[key];
      if (row) row.onBought = () => productLevel === this.data.level && this.stop();
    });
    this.fillProduct();
    this.updateState();
  }

  getInfo(): PiggyBankRecord {
    return this.data;
  }

  updateInfo(record: PiggyBankRecord, fromServer = false): void {
    this.data = { ...this.data, ...readRecord(record) };
    this.save(fromServer);
  }

  /** Starts the next offer when none runs: an available player always has one. */
  isActive(): boolean {
    if (!quarvel.user.checkAvailable(Availables.PIGGY_BANK) || quarvel.flags.nopayments) return false;
    this.updateState();
    if (!this.data.active) this.start();
    return true;
  }

  isFull(): boolean {
    return this.data.amount >= this.getMaxAmount();
  }

  getAddAmount(): number {
    return (this.getMaxAmount() - this.getBaseAmount()) / StorePiggyBank.WINS_TO_FULFILL;
  }

  addGold(gold: number): void {
    if (this.isFull()) return;
    this.data.amount += gold;
    this.save();
    if (this.isFull()) this.refreshIcon();
  }

  getBaseAmount(): number {
    return this.baseAmounts[this.data.level]!;
  }

  getMaxAmount(): number {
    const { MAX_COEF, WINS_TO_FULFILL } = StorePiggyBank;
    return Math.round((this.getBaseAmount() * MAX_COEF) / WINS_TO_FULFILL) * WINS_TO_FULFILL;
  }

  /** Milliseconds until the offer ends; negative afterwards. */
  getLeftTime(): number {
    return this.lifetime - (Date.now() - (this.data.when ?? 0));
  }

  getProduct(): MoneyProduct | undefined {
    return findMoneyProduct(products[this.data.level]!);
  }

  private start(): void {
    const level = Math.min(quarvel.paymentsHistory.classify('1 month'), products.length - 1);
    this.data = { ...this.data, active: true, when: Date.now(), level, amount: this.baseAmounts[level]! };
    this.save();
  }

  private stop(): void {
    this.end(Date.now());
    this.save();
    this.refreshIcon();
  }

  private end(when: number): void {
    const { eventLogger } = quarvel;
    const { level, amount } = this.data;
    eventLogger.logEvent('piggy_bank_stop');
    if (this.isFull()) eventLogger.logEvent('piggy_bank_stop_full');
    Object.assign(this.data, { active: false, when, last: { level, amount } });
  }

  private updateState(): void {
    const { data, lifetime } = this;
    const end = (data.when ?? 0) + lifetime;
    const isOver = data.active && end < Date.now();
    if (isOver) this.end(end);
    if (!data.active && (data.when === undefined || data.when + this.intermission < Date.now())) this.start();
    else if (isOver) this.save();
    this.timer?.remove();
    this.timer = new LongTimeout(() => this.refreshIcon(), this.getLeftTime());
  }

  private save(fromServer = false): void {
    DataLoader.save(DataLoaderTypes.PIGGY_BANK, this.data);
    this.fillProduct();
    if (!fromServer) quarvel.synchronizer.addUpdateTask('piggybank');
  }

  /**
   * Writes the collected gold into the catalogue. A purchase that arrives late may have paid for the previous offer: it
   * brings the larger amount of both.
   */
  private fillProduct(): void {
    const { level, amount, last } = this.data;
    const row = MoneyProducts[products[level]!];
    if (row) row.reward = { gold: amount };
    const lastRow = last && MoneyProducts[products[last.level]!];
    if (lastRow) lastRow.compensateReward = { gold: Math.max(last.amount, last.level === level ? amount : 0) };
  }

  private refreshIcon(): void {
    quarvel.sideBar?.resetByClassName('PiggyBankIcon');
  }
}
