/** Reminders with the `code` that phones and the server use, and the key of their texts. */
export const pushTypes = {
  BOUNTY: { code: 0, key: 'LocalPushes.Bounty' },
  BONUS_ROUND: { code: 2, key: 'LocalPushes.BonusRound' },
  LIVES: { code: 3, key: 'LocalPushes.Lives', mergeKey: 'LocalPushes.Energy' },
  MINI_GAME: { code: 4, key: 'LocalPushes.MiniGame' },
  LETS_PLAY: { code: 5, key: 'LocalPushes.LetsPlay' },
  FREE_CHEST: { code: 6, key: 'LocalPushes.FreeChest' },
  ENERGY_LOTTERY: { code: 7, key: 'LocalPushes.EnergyLottery' },
  FRUIT_RIPE: { code: 8, key: 'LocalPushes.FruitRipe' },
  CASTLE_PRIZE: { code: 9, key: 'LocalPushes.CastlePrize' },
  ORDER_READY: { code: 10, key: 'LocalPushes.OrderReady' },
  TREE_CHOPPED: { code: 11, key: 'LocalPushes.TreeChopped' },
  BUILDING_BUILT: { code: 12, key: 'LocalPushes.BuildingBuilt' },
  MAGIC_PLANT_READY: { code: 13, key: 'LocalPushes.MagicPlantReady' },
  MINI_GAME_PRIZE: { code: 14, key: 'LocalPushes.MineSweeperReady' },
} satisfies Record<string, { code: number; key: string; mergeKey?: string }>;

export type PushType = keyof typeof pushTypes;
