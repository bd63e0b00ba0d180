import { noop } from '../core/noop';
import { hasServer } from '../core/platform/hasServer';
import { lacks, switches } from '../core/platform/sources';
import { whenAllInitialized } from '../core/whenAllInitialized';
import { levels } from '../levelsNamespace';
import { quarvel } from '../quarvel';

/** Switches of the merge game for pages on which promotion films are made. */
const wysiwygSwitches = {
  skipSpecialOffer: false,
  skipBuildingStage: false,
  skipOpenChestWindow: false,
  skipQuests: true,
  mergeAnimation2: false,
  automerge: false,
  customMergeAnimation: false,
  customCollectAnimation: false,
  hidePrizeView: false,
  hideGuideAndProgress: false,
  hideFruitParticlesAnimation: false,
  hideUnitPointAnimation: false,
  customHighlight: false,
  collectionWithSwipe: false,
  customFog: false,
  fastSpawnPrizes: false,
  handTurnIntoSomething: false,
  upgradeInTwoTurns: false,
  customAnimationDidMerged: false,
};

type Switches = Record<(typeof switches)[number], boolean>;

class SwitchedOff {
  /** True when nothing can be bought for money. */
  nopayments = false;
  /** True when ads are offered only rarely. */
  almostNoAds = false;
  introDisabled = false;
  noTransitionAnimation = false;
  gameMessagesDisabled = false;
  victoryWindowDisabled = false;
  fireworkDisabled = false;
  controlsHideDisabled = false;
  /** Set only on pages for promotion films. */
  wysiwyg?: typeof wysiwygSwitches;
}

/** Switches for features, depending on the player's platform, payments and progress. */
export interface Flags extends Switches {}
// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: the table above declares the switches, `init` sets them
export class Flags extends SwitchedOff {
  /** Called after the start: a game can set switches by the player's group of an A/B test. */
  initAbTestFlags: () => void = noop;

  constructor() {
    super();
    this.init();
    whenAllInitialized(() => {
      quarvel.paymentsHistory.onAddPaymentListeners.flags = () => this.update();
      quarvel.payments.onAvailableListeners.flags = () => this.update();
      this.initAbTestFlags();
    });
  }

  init(): void {
    const { nologin, wysiwygMode } = quarvel.config;
    for (const name of switches) this[name] = lacks(name);
    this.norest = !hasServer();
    this.nologin ||= Boolean(nologin);
    if (wysiwygMode) this.wysiwyg = { ...wysiwygSwitches };
  }

  /** Updates the switches that depend on payments and progress. */
  update(): void {
    const { payments, paymentsHistory, user, config } = quarvel;
    this.nopayments = !payments.isAvailable();
    const minimalProgress = config.type === 'merge' ? 3 : 20;
    const isSpared = paymentsHistory.classify('1 month') > 0 || user.getProgress() < minimalProgress;
    this.almostNoAds = isSpared && !this.videoAdsMainMonetization;
    const isInstantWebPage = config.platform === 'WEB';
    if (!isSpared && !isInstantWebPage) return;
    this.noviral = true;
    levels.friendRequests.deleteFakeRequests();
  }

  reset(): void {
    this.init();
    this.update();
  }
}
