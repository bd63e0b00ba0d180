import type { Level } from '../levels/episodes/Level';
import { quarvel } from '../quarvel';

/** True when losing this level costs a life: not with unlimited lives, and not in most cups. */
export function costsLife({ episode }: Level): boolean {
  const { lives, dailyCup } = quarvel;
  const isFree = episode.isDailyCup() && !dailyCup?.cupWithLives();
  return lives !== undefined && !lives.isUnlimited() && !isFree;
}
