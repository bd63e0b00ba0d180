/*
 * Adds a speed-up button to the timer of a job. Each tick works out the state again from the price
 * of the time left, a running coin event and the ad bonus, and the button is replaced only when
 * the state changes. The state also decides what the button shows and what a click does. For a
 * boost the button is hidden and the timer is replaced by a fast countdown.
 */
import { type Node, removeSelf, Sprite, scaleTo, sequence } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { CountDown } from '../../../framework/core/time/CountDown';
import { missionTypes } from '../../../framework/data/missionTypes';
import { quarvel } from '../../../framework/quarvel';
import { Button } from '../../../framework/ui/buttons/Button';
import { Layout } from '../../../framework/ui/layout/Layout';
import { generateTTFText } from '../../../framework/ui/text/generateTTFText';
import { calcPrice } from '../../model/calcPrice';
import type { Worker } from '../../progression/workers/Worker';
import { ComponentTimer } from './ComponentTimer';
import { workerTimerStyle } from './componentStyles';
import { createFastCountdown } from './createFastCountdown';

/**
 * The values of the STATE_ constants, repeated as a type so that only these four are accepted.
 */
type State = 0 | 1 | 2 | 3;

interface Boost {
  /** Time to subtract from the timer, and duration of the animation, in milliseconds. */
  limit: number;
  duration: number;
  callback: () => void;
}

/** The timer of a worker's job, with a button to speed it up when there is a special offer. */
export class WorkerComponentTimer extends ComponentTimer<Worker> {
  static readonly STATE_DEFAULT = 0;
  /** The rest of the job is free. */
  static readonly STATE_FREE = 1;
  /** Coins are accepted instead of gold during an event. */
  static readonly STATE_BONUS_COINS = 2;
  /** Watching an ad saves time. */
  static readonly STATE_BONUS_WATCH_AD = 3;

  /**
   * The default state has no button, so the first updateState adds one only if another state
   * applies.
   */
  private state: State = WorkerComponentTimer.STATE_DEFAULT;
  /**
   * The button now on show. One that is shrinking away is no longer held here.
   */
  private button?: Node;

  constructor(worker: Worker) {
    // Kept in a local constant, because the fields of the class can't be used before super.
    const countDown = new CountDown(worker.getTimeLeft());
    super(worker, countDown);
    // Time alone can change the state, for example when the rest becomes free, so it is checked on
    // each tick.
    countDown.onTick = () => this.updateState();
    this.updateState();
  }

  /** Lets the timer quickly run down by the saved time. */
  showBoost({ limit, duration, callback }: Boost): void {
    // The state itself is kept, so updateState shows a button again only after a different state
    // is found.
    this.hideButton();
    const timeLeft = this.worker.getTimeLeft();
    this.createTimer(createFastCountdown({ timeLeft, amount: limit, duration, onFinish: callback }));
    this.runFastCountdownAnimation(duration);
  }

  private calcState(): State {
    const { worker } = this;
    // The order sets the priority: free time wins over the coin event, and the event wins over the
    // ad. With an event running and the ad bonus active, the coin button is shown.
    if (calcPrice(worker.getTimeLeft()) === 0) return WorkerComponentTimer.STATE_FREE;
    if (quarvel.missionManager.findByType(missionTypes.TYPE_COINS_TIME)?.isRunning())
      return WorkerComponentTimer.STATE_BONUS_COINS;
    if (worker.isSpeedUpBonusActive()) return WorkerComponentTimer.STATE_BONUS_WATCH_AD;
    return WorkerComponentTimer.STATE_DEFAULT;
  }

  private updateState(): void {
    const state = this.calcState();
    // Without this the button would be rebuilt and animated again on every tick.
    if (state === this.state) return;
    this.state = state;
    this.hideButton();
    if (state !== WorkerComponentTimer.STATE_DEFAULT) this.showButton(state);
  }

  private showButton(state: State): void {
    const { button: style, coinsButton } = workerTimerStyle;
    const isCoins = state === WorkerComponentTimer.STATE_BONUS_COINS;
    const button = new Button({
      width: isCoins ? coinsButton.width : style.width,
      height: style.height,
      padding: style.padding,
      button_images: Button.Images.small_button_blue,
      content: createContent(state),
      // The state is fixed when the button is made, so a click does what the button shows.
      onClicked: () => this.speedUp(state),
    });
    Object.assign(button, { adviceTarget: 'speedup' });
    button.setPosition(style.x, style.y);
    button.setScale(0.3);
    button.runAction(scaleTo(0.2, 1));
    this.addChild(button);
    this.button = button;
  }

  private hideButton(): void {
    // The old button removes itself after shrinking. The field is cleared at once, so a new button
    // can be stored meanwhile without being touched by this animation.
    this.button?.runAction(sequence(scaleTo(0.2, 0.3), removeSelf()));
    this.button = undefined;
  }

  private speedUp(state: State): void {
    const { worker } = this;
    const { metha } = quarvel;
    // The last branch serves the coin state, which opens a window instead of speeding up directly.
    if (state === WorkerComponentTimer.STATE_FREE) worker.speedUp();
    else if (state === WorkerComponentTimer.STATE_BONUS_WATCH_AD) worker.speedUpForVideo();
    else metha.display({ focus: 'FromTimerSpeedUp', action: metha.showWindow('SpeedUpWindow', worker) });
  }
}

/**
 * Coins get an icon alone, free time a text alone, and the ad state both. The default state
 * doesn't get here, because updateState shows no button for it.
 */
function createContent(state: State): Node {
  if (state === WorkerComponentTimer.STATE_BONUS_COINS) return new Sprite('@mergeui#frame#speedup_coins_icon');
  const font = FONTS.BUTTON_SMALL_TEXT!;
  if (state === WorkerComponentTimer.STATE_FREE) return generateTTFText('messages:FREE', font);
  const { scale, offsetY, margin } = workerTimerStyle.adIcon;
  const icon = new Sprite('@shared#frame#adicon_png');
  icon.setScale(scale);
  icon.setPosition(0, offsetY);
  return new Layout([icon, generateTTFText('messages:Boost', font)], { margin });
}
