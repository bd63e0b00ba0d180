import type { GameType } from '../core/config/gameKinds';
import { isLocalhost } from '../core/platform/isLocalhost';
import { findSource, type Source } from '../core/platform/sources';
import { read } from '../core/read';
import { ONE_DAY } from '../core/time/durations';
import { extractDateFromDateTime } from '../core/time/extractDateFromDateTime';
import { parseInterval } from '../core/time/parseInterval';
import { calcTimeLeft, hasPaused, readStart } from '../core/time/wallClock';
import { type AvailabilityRule, checkAvailable } from '../data/checkAvailable';
import { DataLoader } from '../data/DataLoader';
import { DataLoaderTypes } from '../data/DataLoaderTypes';
import { getRewardsConfig } from '../data/rewards/getRewardsConfig';
import type { Reward } from '../data/rewards/Reward';
import { setRandomBoostersReward } from '../data/rewards/rewardsByWealth';
import { quarvel } from '../quarvel';
import { askStoreServer } from './askStoreServer';
import type { MoneyProduct } from './MoneyProducts';
import { MoneyProducts } from './MoneyProducts';

/** A phone store's proof of a subscription purchase. */
export interface PurchaseToken {
  productId: string;
  packageName: string;
  purchaseToken: string;
}

/** Some platforms share the subscription of another one. */
const calcPaymentSource = (): string => findSource().subscribesAs ?? quarvel.config.source;

/** A purchase is confirmed after seconds or minutes: the state is asked for after each of these times. */
const CHECKS_AFTER_PURCHASE = [
  '5 seconds',
  '15 seconds',
  '30 seconds',
  '1 minute',
  '3 minutes',
  '5 minutes',
  '10 minutes',
];
/** Begins ids that the game makes up until the server has sent the real one. */
const TEMPORARY = '__';

const readToken = read.record(
  { productId: read.text, packageName: read.text, purchaseToken: read.text },
  'productId',
  'packageName',
  'purchaseToken',
);
const readState = read.record({
  id: read.text,
  lastRewardTime: read.time,
  lastReloadTime: read.time,
  trialBoughtTime: read.time,
  tokens: read.table(readToken),
});
const readRecord = read.table(readState);
type State = NonNullable<ReturnType<typeof readState>>;

/** A recurring payment that brings a daily reward and, in the merge game, an extra worker. */
export class Subscription {
  /** Called after every change of the state. */
  readonly onChangeStateListeners: Record<string, () => void> = {
    icon: () => quarvel.sideBar.resetByClassName('SubscriptionIcon'),
  };

  private readonly source = calcPaymentSource();
  private readonly terms: Source['subscription'] = findSource(this.source).subscription;
  private readonly isDebug = Boolean(quarvel.config.debugMode);
  private state: State;
  /** Until this time a purchase counts even if the server doesn't know it: the platform may report it late. */
  private lastCheckTime = 0;

  /** @param canTake tells whether the game has space for a reward, and explains it to the player when it hasn't */
  constructor(private readonly canTake: (reward: Reward) => boolean) {
    this.state = readRecord(DataLoader.load(DataLoaderTypes.SUBSCRIPTION))?.[this.source] ?? {};
    for (const row of Object.values(MoneyProducts))
      if (row.type === 'subscription') row.onBought = () => this.onBuySubscription(row);
    this.reload();
    if (this.haveTmpId()) this.runOnBuyReloads();
  }

  /** True when this project sells a subscription on the player's platform. */
  static IsModelAvailable(): boolean {
    const { debugMode, name } = quarvel.config;
    const { games = [], debugGames = [] } = findSource(calcPaymentSource()).subscription ?? {};
    return games.includes(name) || (Boolean(debugMode) && debugGames.includes(name));
  }

  /** True when the subscription is on sale for this player, or active. */
  isAvailable(): boolean {
    if (this.isActive()) return true;
    const isOnSale = ['subsWeek', 'subsMonth'].every((key) => quarvel.payments.isProductExists(key));
    const { withTerms } = this.terms ?? {};
    return checkAvailable(getRule(quarvel.config.type, withTerms)) && (!withTerms || isOnSale);
  }

  isActive(): boolean {
    return Boolean(this.state.id);
  }

  // ——— State ———

  getInfo(): Record<string, State> {
    return { [this.source]: this.state };
  }

  updateInfo(info: unknown, fromServer = false): void {
    const state = readRecord(info)?.[this.source];
    if (!state) return;
    this.state = { ...state, tokens: { ...state.tokens, ...this.state.tokens } };
    this.save(fromServer);
  }

  private save(fromServer = false): void {
    DataLoader.save(DataLoaderTypes.SUBSCRIPTION, this.getInfo());
    if (!fromServer) quarvel.synchronizer.addUpdateTask('subscription');
  }

  private onChangeState(): void {
    for (const listener of Object.values(this.onChangeStateListeners)) listener();
  }

  /** Asks the server whether the subscription is still active: once an hour, or more often after a purchase. */
  async reload(): Promise<void> {
    const { source, state, isDebug } = this;
    const { id = '', tokens = {}, lastReloadTime } = state;
    if (isLocalhost()) return;
    if (findSource().store ? Object.keys(tokens).length === 0 : quarvel.user.haveTmpId()) return;
    if (!this.haveTmpId() && !hasPaused(lastReloadTime, parseInterval(isDebug ? '1 minute' : '1 hour'))) return;
    const request = askStoreServer('POST /subscriptions/get/player', { body: { source, tokens, id } });
    // Without an answer the state stays as it is.
    const answer = await request.catch(() => undefined);
    if (answer === undefined) return;
    const wasActive = this.isActive();
    const newId = read.text(Object(answer).id) || undefined;
    if (!newId && this.haveTmpId() && Date.now() < this.lastCheckTime) return;
    Object.assign(this.state, { id: newId, lastReloadTime: Date.now() });
    this.save();
    this.onChangeState();
    if (wasActive && !this.isActive()) quarvel.eventLogger.logEvent('subscription_cancelled');
  }

  /** True while the server hasn't confirmed the purchase. */
  haveTmpId(): boolean {
    return this.state.id?.startsWith(TEMPORARY) ?? false;
  }

  /** Runs when the purchase is delivered. The subscription is active at once. */
  private onBuySubscription({ trial }: Pick<MoneyProduct, 'trial'>): void {
    const changes: State = { id: quarvel.user.generateTmpId(), lastReloadTime: 0 };
    if (!this.terms?.keepsRewardTime) changes.lastRewardTime = 0;
    if (trial) changes.trialBoughtTime = Date.now();
    Object.assign(this.state, changes);
    this.save();
    this.onChangeState();
    this.runOnBuyReloads();
  }

  private runOnBuyReloads(): void {
    this.lastCheckTime = Date.now() + parseInterval(CHECKS_AFTER_PURCHASE.at(-1)!);
    for (const time of CHECKS_AFTER_PURCHASE) setTimeout(() => this.reload(), parseInterval(time));
  }

  /** Records purchases of a phone's store, by product. With `isRestored` an inactive subscription is asked about. */
  addPurchaseTokens(items: readonly ({ name: string } & PurchaseToken)[], isRestored = false): void {
    const { tokens = {} } = this.state;
    const fresh = items.flatMap(({ name, ...item }) => {
      const token = readToken(item);
      return name && token && JSON.stringify(token) !== JSON.stringify(tokens[name]) ? [[name, token] as const] : [];
    });
    if (fresh.length === 0) return;
    this.state.tokens = { ...tokens, ...Object.fromEntries(fresh) };
    if (isRestored && !this.isActive()) this.state.lastReloadTime = 0;
    this.save();
    if (isRestored && !this.isActive()) this.reload();
  }

  // ——— Daily reward ———

  /** Milliseconds until the next reward; undefined without a subscription. */
  getLeftTime(): number | undefined {
    const { lastRewardTime = 0 } = this.state;
    if (!this.isActive()) return undefined;
    if (!lastRewardTime) return 0;
    if (this.isDebug) return calcTimeLeft(lastRewardTime, parseInterval('20 minutes'));
    return calcTimeLeft(extractDateFromDateTime(readStart(lastRewardTime)), ONE_DAY);
  }

  isRewardReady(): boolean {
    return this.getLeftTime() === 0;
  }

  calcReward(): Reward {
    return setRandomBoostersReward(structuredClone(getRewardsConfig().Subscription ?? {}));
  }

  /** Books today's reward. Returns false when it was taken already or the game has no space for it. */
  getReward(): boolean {
    if (!this.isRewardReady() || !this.canTake(this.calcReward())) return false;
    this.state.lastRewardTime = Date.now();
    this.save();
    this.onChangeState();
    quarvel.eventLogger.logEvent('subscription_reward');
    return true;
  }

  // ——— Trial and cancellation ———

  /** True when the first days are free for this player. The build's testers can try that again and again. */
  canBuyTrial(): boolean {
    return (
      isLocalhost() ||
      isTester() ||
      hasPaused(this.state.trialBoughtTime, parseInterval(this.isDebug ? '10 seconds' : '3 day'))
    );
  }

  cancel(onResult: (code: number) => void): void {
    const { id } = this.state;
    if (!id) return;
    if (!isLocalhost()) {
      if (!this.haveTmpId()) quarvel.payments.cancelSubscription?.(id, onResult);
      return;
    }
    this.state.id = undefined;
    this.save();
    this.onChangeState();
  }

  reactivate(onResult: (code: number) => void): void {
    const { id } = this.state;
    if (id && !this.haveTmpId() && !isLocalhost()) quarvel.payments.reactivateSubscription?.(id, onResult);
  }
}

function getRule(type: GameType, isEarly = false): AvailabilityRule {
  const isMerge = type === 'merge';
  if (isEarly) return { level: isMerge ? 2 : 1 };
  return isMerge ? { level: 5 } : { episode: 3, level: 0 };
}

const isTester = (): boolean =>
  Object.values(quarvel.config.sections ?? {}).some((section) => section?.testers?.includes(quarvel.user.id));
