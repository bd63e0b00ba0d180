import type { AdsPlugin, AdvertEvents } from '../../framework/ads/AdsPlugin';
import { PluginAdsManager } from '../../framework/ads/PluginAdsManager';
import { noop } from '../../framework/core/noop';
import { once } from '../../framework/core/once';
import { appVisibility } from '../../framework/core/platform/appVisibility';
import { Dice } from '../../framework/core/testing/Dice';
import { receiveReward } from '../../framework/data/rewards/receiveReward';
import { showRewards } from '../../framework/flow/waitingRewards';
import { RewardedVideoToolbarItem } from '../../framework/levels/toolbar/items/RewardedVideoToolbarItem';
import { NoPayments } from '../../framework/platforms/NoPayments';
import { quarvel } from '../../framework/quarvel';
import { createCatalogue } from '../../framework/store/catalogue/createCatalogue';
import { findMoneyProduct, MoneyProducts } from '../../framework/store/MoneyProducts';
import { MoneyTileModel } from '../../framework/store/tiles/MoneyTileModel';
import type { RewardWindowOptions } from '../../framework/windows/reward/RewardWindow';
import { handClock } from '../../merge/model/testing/handClock';
import { TestWorld } from '../../merge/model/testing/TestWorld';
import { report } from '../report';
import { silently } from '../silently';

const TRIES = 100;
const ADVERTS = 40;
const PRODUCT = 'gold500';

const pause = (milliseconds: number) => new Promise<void>((resolve) => setTimeout(resolve, milliseconds));

/** An SDK that answers twice, late, never, without a reward or with an error. */
class FailingSdk implements AdsPlugin {
  /** Number of adverts that the player has seen to the end. */
  watched = 0;

  constructor(private readonly random: Dice) {}

  init(): Promise<void> {
    return pause(this.random.choose([0, 3000])!);
  }

  async load(): Promise<boolean> {
    const { random } = this;
    await pause(random.choose([100, 2000, 70_000])!);
    if (random.random(5) === 0) throw new Error('no fill');
    return random.random(5) > 0;
  }

  async show(_type: string, { onStart, onReward }: AdvertEvents): Promise<void> {
    const way = this.random.choose(['well', 'well', 'twice', 'late', 'no reward', 'never ends', 'fails']);
    const finish = () => {
      this.watched++;
      onReward();
    };
    if (way === 'fails') throw new Error('cannot show');
    onStart();
    await pause(15_000);
    if (way === 'no reward') return;
    if (way === 'late') setTimeout(finish, 500);
    else finish();
    if (way === 'twice') onReward();
    if (way === 'never ends') await new Promise(noop);
  }
}

/** The page with an advert SDK and without payments. */
class AdvertPage {
  isMuted = false;
  /** Number of open wait windows. */
  waits = 0;
  readonly toolbarItem: RewardedVideoToolbarItem;

  constructor(sdk: AdsPlugin) {
    Object.assign(quarvel, {
      allInitialized: true,
      audio: { playSound: noop, mute: () => this.mute(true), unmute: () => this.mute(false) },
      flags: { nopayments: true },
      notification: { create: noop },
      playSession: { inc: noop, set: noop, endSession: noop },
      paymentsHistory: { classify: () => 0, isPayer: () => false },
      chat: { listRewards: () => [] },
      communityManager: { listRewards: () => [] },
    });
    Object.assign(quarvel.environment, { isMainScene: () => true });
    Object.assign(quarvel.bundleLoader, { addBlockWindow: () => this.wait() });
    quarvel.payments = new NoPayments();
    quarvel.rewardedAdsManager = new PluginAdsManager(sdk);
    quarvel.rewardedAdsManager.init();
    this.toolbarItem = new RewardedVideoToolbarItem();
  }

  private mute(isMuted: boolean): void {
    this.isMuted = isMuted;
  }

  private wait(): () => void {
    this.waits++;
    return once(() => this.waits--);
  }
}

async function pass(seconds: number): Promise<void> {
  for (let time = 0; time < seconds; time += 0.5) {
    await handClock.live(500);
    if (!quarvel.metha.isFocused()) showRewards();
  }
}

/** Watches adverts for a product of the shop and at the toolbar. Returns what went wrong. */
async function watchAdverts(sdk: FailingSdk, random: Dice): Promise<string[]> {
  const world = new TestWorld({ player: { gold: 0, level: 12 } });
  let page!: AdvertPage;
  world.onLoadPage = () => {
    page = new AdvertPage(sdk);
  };
  // The reward window pays what isn't paid yet when it closes.
  world.onWindow = (name, options) => {
    const { reward, isPaid, onTaken, callback } = options as RewardWindowOptions;
    if (name !== 'RewardWindow') return;
    onTaken?.();
    if (!isPaid) receiveReward(reward);
    callback?.();
  };
  world.start();
  const product = findMoneyProduct(PRODUCT)!;
  for (let advert = 0; advert < ADVERTS; advert++) {
    const tile = new MoneyTileModel(product);
    const isForShop = random.random(2) === 0;
    for (let tap = random.random(1, 2); tap > 0; tap--) {
      quarvel.rewardedAdsManager.noteTouch();
      if (isForShop) tile.buy(noop);
      else page.toolbarItem.onClick();
    }
    await pass(random.choose([1, 16, 40, 400])!);
    if (random.random(10) > 0) continue;
    appVisibility.setHidden(true);
    world.restart();
    appVisibility.setHidden(false);
  }
  await pass(200);
  const [progress, price] = new MoneyTileModel(product).getCurrentPrice().split('/').map(Number);
  const atToolbar = world.loggedEvents.filter((name) => name === 'rewarded_toolbar_1').length;
  const earned = quarvel.user.gold - atToolbar * RewardedVideoToolbarItem.REWARD.gold;
  const counted = atToolbar + (earned / product.videoReward!.gold!) * price! + progress!;
  world.stop();
  return [
    ...(counted === sdk.watched ? [] : [`${sdk.watched} adverts watched, ${counted} paid`]),
    ...(page.isMuted ? ['the game stays silent'] : []),
    ...(page.waits > 0 ? ['the wait window stays'] : []),
  ];
}

/** Earns rubies with adverts while the SDK fails in many ways. Each watched advert must count exactly once. */
export async function run(): Promise<void> {
  Object.assign(MoneyProducts, createCatalogue({ type: 'merge', name: 'hollowmere', source: 'plinga' }));
  const faults: string[] = [];
  let watched = 0;
  for (let seed = 1; seed <= TRIES; seed++) {
    const random = new Dice(seed);
    const sdk = new FailingSdk(random);
    const found = await silently(() => watchAdverts(sdk, random));
    faults.push(...found.map((fault) => `seed ${seed}: ${fault}`));
    watched += sdk.watched;
  }
  report(`${TRIES} players watched ${watched} adverts`, faults);
  handClock.release();
}
