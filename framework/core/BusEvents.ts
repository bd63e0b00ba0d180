/** Events of the whole game. `quarvel.eventBus` emits them. A game declares its own beside their types. */
export interface BusEvents {
  /** The director pauses, because the page is hidden or an advert covers it. */
  gamePause: [];
  gameResume: [];
  /** The window's size or orientation has changed, and the scene has taken its new size. */
  changeSceneSize: [];
  boosterUsed: [booster: number];
}
