import { director } from '../../../engine';
import { noop } from '../../core/noop';
import { appVisibility } from '../../core/platform/appVisibility';
import { loadSdk } from '../../core/platform/loadSdk';
import { quarvel } from '../../quarvel';
import { Social } from '../../social/Social';

/** Event of the SDK, such as the start of an advert. */
export interface SdkEvent {
  name: string;
}

/** The game goes on after this time, in milliseconds, even if the SDK never reports the end of an advert. */
const LONGEST_PAUSE = 120_000;

/** The Plinga portal: no login, no friends. Its SDK pauses the game for adverts. */
export class Plinga extends Social {
  /** Receives all events of the SDK. */
  eventListener: (event: SdkEvent) => void = noop;
  /** True while an advert covers the game. */
  private isCovered = false;
  private pauseLimit?: ReturnType<typeof setTimeout>;

  protected override init(done: () => void): void {
    const { appId, sdk = '' } = quarvel.config.sections?.plinga ?? {};
    Object.assign(globalThis, { GD_OPTIONS: { gameId: appId, onEvent: (event: SdkEvent) => this.onEvent(event) } });
    // The director resumes when the page becomes visible: pause it again while an advert is showing.
    appVisibility.on('show', () => this.isCovered && director.pause());
    const onFailure = () => {
      quarvel.eventLogger.logEvent('plinga_init_error');
      done();
    };
    loadSdk(sdk, { crossorigin: true, onSuccess: done, onFailure });
  }

  private onEvent(event: SdkEvent): void {
    console.log('Plinga', event);
    if (event.name === 'SDK_GAME_PAUSE') this.setCovered(true);
    if (event.name === 'SDK_GAME_START') this.setCovered(false);
    this.eventListener(event);
  }

  private setCovered(isCovered: boolean): void {
    this.isCovered = isCovered;
    clearTimeout(this.pauseLimit);
    if (isCovered) {
      director.pause();
      this.pauseLimit = setTimeout(() => this.setCovered(false), LONGEST_PAUSE);
    } else if (!appVisibility.hidden) director.resume();
  }
}
