/** What a phone can remind the player of while the game is closed. */
export type PushType =
  | 'BOUNTY'
  | 'BONUS_ROUND'
  | 'LIVES'
  | 'MINI_GAME'
  | 'LETS_PLAY'
  | 'FREE_CHEST'
  | 'ENERGY_LOTTERY'
  | 'FRUIT_RIPE'
  | 'CASTLE_PRIZE'
  | 'ORDER_READY'
  | 'TREE_CHOPPED'
  | 'BUILDING_BUILT'
  | 'MAGIC_PLANT_READY'
  | 'MINI_GAME_PRIZE';

/** Answers for a page that no phone reminds of: what is asked for is forgotten. */
export class LocalPushes {
  init(): void {}

  /** Who reminds the player may depend on whether he has an id for good. */
  initSender(): void {}

  /** The player is here: nothing has to remind him for now. */
  onShow(): void {}

  sendPush(_type: PushType, _delay: number): void {}

  cancelPush(_type: PushType): void {}
}
