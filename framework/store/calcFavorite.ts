import { gameHas } from '../core/config/features';
import { quarvel } from '../quarvel';

const PACKS: readonly string[] = ['jamPack', 'tastyPack', 'honeyPack', 'epicPack', 'sweetPack'];
const GOLD: readonly string[] = ['gold1800', 'gold3800', 'gold6000', 'gold25000'];

/** Returns the player's favourite: the most expensive product of the shop that was bought at least twice. */
export function calcFavorite(): string | undefined {
  const hasPacks = quarvel.config.type === 'match3' || gameHas('favoritePacks');
  return quarvel.paymentsHistory.calcFavoriteProduct(hasPacks ? [...PACKS, ...GOLD] : GOLD);
}
