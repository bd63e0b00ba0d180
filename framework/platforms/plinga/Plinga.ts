import { director } from '../../../engine';
import { noop } from '../../core/noop';
import { appVisibility } from '../../core/platform/appVisibility';
import { loadSdk } from '../../core/platform/loadSdk';
import { quarvel } from '../../quarvel';
import { Social } from '../../social/Social';

/** What the portal's kit tells us, such as that an advert begins. */
export interface KitEvent {
  name: string;
}

/** A portal without login and friends. Its kit stops the game for adverts. */
export class Plinga extends Social {
  /** Hears everything that the kit tells. */
  eventListener: (event: KitEvent) => void = noop;
  /** An advert lies over the game. */
  private isCovered = false;

  protected override init(done: () => void): void {
    const { appId, sdk = '' } = quarvel.config.sections?.plinga ?? {};
    Object.assign(globalThis, { GD_OPTIONS: { gameId: appId, onEvent: (event: KitEvent) => this.onEvent(event) } });
    // Who leaves the page during an advert finds it there when he returns.
    appVisibility.on('show', () => this.isCovered && director.pause());
    const onFailure = () => {
      quarvel.eventLogger.logEvent('plinga_init_error');
      done();
    };
    loadSdk(sdk, { crossorigin: true, onSuccess: done, onFailure });
  }

  private onEvent(event: KitEvent): void {
    console.log('Plinga', event);
    if (event.name === 'SDK_GAME_PAUSE') {
      this.isCovered = true;
      director.pause();
    }
    if (event.name === 'SDK_GAME_START') {
      this.isCovered = false;
      if (!appVisibility.hidden) director.resume();
    }
    this.eventListener(event);
  }
}
