import type { WhenSeen } from '../../merge/model/DeferredEffects';
import type { GameEvents, GameEventType } from '../../merge/model/gameEvents';

/** Events of the whole game. `quarvel.eventBus` emits them. */
export interface BusEvents {
  /** The director pauses, because the page is hidden or an advert covers it. */
  gamePause: [];
  gameResume: [];
  /** The window's size or orientation has changed, and the scene has taken its new size. */
  changeSceneSize: [];
  boosterUsed: [booster: number];
  /** A move on the island. What listeners show waits for `whenSeen`. */
  gameEvent: [type: GameEventType, data: GameEvents[GameEventType], whenSeen?: WhenSeen];
}
