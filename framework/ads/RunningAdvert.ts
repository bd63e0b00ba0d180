import { noop } from '../core/noop';
import { once } from '../core/once';
import { appVisibility } from '../core/platform/appVisibility';
import { parseInterval } from '../core/time/parseInterval';
import { hasPaused } from '../core/time/wallClock';
import { DataLoader } from '../data/DataLoader';
import { quarvel } from '../quarvel';

/** An advert whose end is never reported counts as ended after this time. */
const LONGEST_ADVERT = parseInterval('2 minutes');
/** An SDK may need this time until the advert covers the game and takes all touches. */
const LONGEST_OPENING = parseInterval('10 seconds');
const FOCUS = 'Advert';

interface AdvertOptions {
  /** See `AdsPlugin`. */
  paysWhileShown?: boolean;
  /** Called once, when the advert has gone. */
  onEnd(): void;
  /** Called once, when an earned reward is due. */
  onPay(): void;
}

/** An advert from the request to show it until its end. Pays an earned reward also if the SDK never reports the end. */
export class RunningAdvert {
  hasEnded = false;
  isEarned = false;
  private readonly startedAt = Date.now();
  private readonly freeFocus = holdFocus();
  private readonly timeout = setTimeout(() => this.end(), LONGEST_ADVERT);
  private readonly hiding = appVisibility.on('hide', () => this.payBeforeClosing());

  constructor(private readonly options: AdvertOptions) {}

  readonly end = once(() => {
    this.hasEnded = true;
    clearTimeout(this.timeout);
    this.hiding.clear();
    this.freeFocus();
    this.options.onEnd();
    if (this.isEarned) this.pay();
  });

  /** The player has earned the reward. It waits for the end, because nobody would see or hear it behind the advert. */
  earn(): void {
    this.isEarned = true;
    if (this.hasEnded || this.options.paysWhileShown) this.pay();
    else if (appVisibility.hidden) this.payBeforeClosing();
  }

  /** A touch reaches the game only when the advert has gone. */
  noteTouch(): void {
    if (hasPaused(this.startedAt, LONGEST_OPENING)) this.end();
  }

  private readonly pay = once(() => {
    this.freeFocus();
    this.options.onPay();
  });

  /** A hidden page can be closed without another event. */
  private payBeforeClosing(): void {
    if (!this.isEarned) return;
    this.pay();
    DataLoader.processSaveQueue();
  }
}

/** Keeps other flows from opening windows under the advert. Returns the function that ends this. */
function holdFocus(): () => void {
  const { metha } = quarvel;
  let free = noop;
  const action = (next: () => void) => {
    free = next;
  };
  metha.playersTurns.advert = () => metha.focus === FOCUS;
  metha.display({ focus: FOCUS, action });
  return once(() => free());
}
