/** Price and conditions of a fog block. */
export interface FogRule {
  /** In wands, or in gold where `money` is set. Without a price the block is free. */
  price?: number;
  exp?: number;
  /** Shows no price: the story opens the block. */
  headless?: boolean;
  /** Block that must be open first. */
  parentFogId?: string;
  /** Required level, as players read it (from 1), and hero. */
  conditions?: { level?: number; hero?: string };
  /** Bought for gold, without a battle. */
  money?: boolean;
  /** Never chosen as the block whose progress is shown. */
  special?: boolean;
  /** False when the block can't be opened in this version. */
  available?: boolean;
  opened?: boolean;
  /** Only available in debug mode. */
  debugMode?: boolean;
}

/** All fog blocks by region id. Where several qualify, the first one is chosen. */
export const FogsConfig: Readonly<Record<string, FogRule>> = {
  fog0: { headless: true },
  fog1: { headless: true },
  fog2: { price: 5, exp: 10, conditions: { level: 2 } },
  fog3: { price: 5, exp: 10, parentFogId: 'fog2', conditions: { level: 3 } },
  fog4_0: { price: 5, exp: 20, parentFogId: 'fog3', conditions: { level: 4 } },
  fog4_1: { price: 5, exp: 25, parentFogId: 'fog3', conditions: { level: 4 } },
  fog5: { price: 15, exp: 50, parentFogId: 'fog2', conditions: { level: 5 } },
  fog6: { price: 20, exp: 50, parentFogId: 'fog3', conditions: { level: 6, hero: 'king' } },
  fog7: { price: 115, exp: 50, parentFogId: 'fog6', conditions: { level: 7 } },
  fog8: { price: 225, exp: 50, parentFogId: 'fog7', conditions: { level: 8, hero: 'bear' } },
  fog9: { price: 500, exp: 50, parentFogId: 'fog7', conditions: { level: 9, hero: 'bear' } },
  fog10: { price: 1000, exp: 50, parentFogId: 'fog9', conditions: { level: 10 } },
  fog11: { price: 1500, exp: 50, parentFogId: 'fog3', conditions: { level: 11, hero: 'elf' } },
  fog12: { price: 1300, exp: 50, parentFogId: 'fog11', conditions: { level: 12 } },
  fog13: { price: 1600, exp: 50, parentFogId: 'fog12', conditions: { level: 13, hero: 'warlock' } },
  fog14: { price: 1950, exp: 50, parentFogId: 'fog13', conditions: { level: 14 } },
  fog15: { price: 2350, exp: 50, parentFogId: 'fog13', conditions: { level: 15 } },
  fog16: { price: 2800, exp: 50, parentFogId: 'fog15', conditions: { level: 16, hero: 'troll' } },
  fog17: { price: 3300, exp: 50, parentFogId: 'fog16', conditions: { level: 17 } },
  fog18: { price: 4160, exp: 50, parentFogId: 'fog17', conditions: { level: 18 } },
  moneyFog1: { price: 240, money: true, parentFogId: 'fog4_1', conditions: { hero: 'king' } },
  moneyFog2: { price: 900, money: true, parentFogId: 'fog5', conditions: { level: 7 } },
  moneyFog3: { price: 800, money: true, parentFogId: 'fog7', conditions: { hero: 'bear' } },
  moneyFog4: { price: 1100, money: true, parentFogId: 'fog14', conditions: { hero: 'warlock' } },
  fog99: { price: 1000, exp: 50, conditions: { level: 100 }, available: false },
  dragonIsland: { price: 1000, special: true, conditions: { hero: 'king' } },
};
