import { noop } from '../../core/noop';
import { Random } from '../../core/Random';
import type { Reward } from '../../data/rewards/Reward';
import { readReward } from '../../data/rewards/readReward';
import { receiveReward } from '../../data/rewards/receiveReward';
import type { Mission } from '../../missions/Mission';
import { quarvel } from '../../quarvel';
import { calcPrize, SYMBOLS } from './symbols';

/** A spin that has been drawn and paid for, to be shown. */
export interface Spin {
  /** Steps of each reel. A step shows the symbol before the current one. */
  steps: readonly number[];
  reward?: Reward;
}

const REELS_AMOUNT = 3;
/** Range of the smallest number of steps. After them, a reel stops at the next symbol of the drawn type. */
const MIN_STEPS = [20, 25] as const;

/**
 * Three reels that a ticket spins. Won levels earn tickets, which are the result of the mission. A prize is stored
 * together with the spent ticket and paid when the reels have stopped, so that closing the page loses neither. After
 * the event, the player can still spend the remaining tickets; those left when the scene closes are paid back.
 */
export class SlotMachine {
  static readonly TICKET_PRICE = 30;
  static readonly TICKET_BUY_AMOUNT = 3;
  /** Symbol types of the next spins in debug mode. */
  static PREDEFINED_PAYLINE: readonly string[] = [];

  /** Called when tickets were earned or spent, and when the event has ended. */
  onUpdateTickets: () => void = noop;
  /** Points at the button that spins the reels. */
  onShowForce: () => void = noop;
  /** Index of the symbol that each reel shows. */
  readonly reels: readonly number[] = Array.from({ length: REELS_AMOUNT }, () => {
    const start = Random.choose(SYMBOLS)!;
    return SYMBOLS.findIndex(({ type }) => type === start.type);
  });

  constructor(private readonly mission: Mission) {}

  // ——— Tickets ———

  getTickets(): number {
    return this.mission.result;
  }

  /** False after the end of the event: no tickets can be earned or bought then. */
  isOpen(): boolean {
    return this.mission.isRunning();
  }

  getTimeLeft(): number {
    return this.mission.getTimeLeft();
  }

  canSpin(): boolean {
    return this.getTickets() > 0;
  }

  earnTickets(amount: number): void {
    quarvel.eventLogger.logEvent('slot_machine_ticket', { amount });
    this.mission.update(amount);
    this.onUpdateTickets();
  }

  /** Shows how to spin. Players without a ticket get one for it. */
  showForce(): void {
    if (this.getTickets() === 0) this.earnTickets(1);
    this.onShowForce();
  }

  // ——— Spinning ———

  /** Spends a ticket and draws the result. Returns undefined without a ticket. */
  spin(): Spin | undefined {
    if (!this.canSpin()) return undefined;
    this.payPrize();
    const line = this.calcPayline();
    const steps = line.map((type, reel) => this.turn(reel, type));
    const reward = calcPrize(this.reels.map((index) => SYMBOLS[index]!));
    this.store(this.getTickets() - 1, reward);
    this.onUpdateTickets();
    quarvel.playSession.set('slot_machine_spin_dau', true);
    quarvel.eventLogger.logEvent('slot_machine_spin');
    return { steps, reward };
  }

  /** Returns what the player gets at the end of the event: the prize of an interrupted spin, and the tickets' price. */
  getRefund(): Reward | undefined {
    const price = (this.getTickets() * SlotMachine.TICKET_PRICE) / SlotMachine.TICKET_BUY_AMOUNT;
    // Where the reward window doubles what it pays, players would make rubies by buying tickets.
    const gold = quarvel.flags.doubleRewards ? price / 2 : price;
    const prize = this.getPrize();
    return gold ? { ...prize, gold: gold + (prize?.gold ?? 0) } : prize;
  }

  /** Returns the prize that the last spin has won, until it is paid. */
  getPrize(): Reward | undefined {
    return readReward((this.mission.details as { prize?: unknown }).prize);
  }

  /** Pays the prize of the last spin, if that hasn't happened yet. */
  payPrize(): void {
    const prize = this.getPrize();
    if (!prize) return;
    receiveReward(prize);
    this.store(this.getTickets());
  }

  /** Call it when the refund is paid. */
  close(): void {
    this.store(0);
  }

  /** Sets the fields directly, because `update` ignores changes once the mission has ended. */
  private store(tickets: number, prize?: Reward): void {
    this.mission.result = tickets;
    this.mission.details = prize ? { prize } : {};
    this.mission.update(0);
  }

  private calcPayline(): string[] {
    const { PREDEFINED_PAYLINE: line } = SlotMachine;
    if (quarvel.config.debugMode && line.length > 0) return [...line];
    return this.reels.map(() => Random.choose(SYMBOLS)!.type);
  }

  /** Turns a reel to the first symbol of this type after the smallest number of steps. Returns the steps. */
  private turn(reel: number, type: string): number {
    const steps = Random.random(...MIN_STEPS);
    const reels = this.reels as number[];
    const amount = SYMBOLS.length;
    let extra = 0;
    const at = () => (((reels[reel]! - steps - extra) % amount) + amount) % amount;
    while (SYMBOLS[at()]!.type !== type) extra++;
    reels[reel] = at();
    return steps + extra;
  }
}
