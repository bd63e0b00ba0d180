import { quarvel } from '../quarvel';

const PACKS: readonly string[] = ['jamPack', 'tastyPack', 'honeyPack', 'epicPack', 'sweetPack'];
const GOLD: readonly string[] = ['gold1800', 'gold3800', 'gold6000', 'gold25000'];

/** Returns the player's favourite: the most expensive product of the shop that was bought at least twice. */
export function calcFavorite(): string | undefined {
  const { type, name } = quarvel.config;
  const hasPacks = type === 'match3' || ['whiskertumble', 'cardmarrow'].includes(name);
  return quarvel.paymentsHistory.calcFavoriteProduct(hasPacks ? [...PACKS, ...GOLD] : GOLD);
}
