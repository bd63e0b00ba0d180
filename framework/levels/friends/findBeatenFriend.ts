import { Availables } from '../../data/Availables';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import type { Friend } from '../../social/FriendsCache';
import type { Level } from '../episodes/Level';

/** Returns a friend whom the player overtakes by winning this level: one who stands on it. */
export function findBeatenFriend(level: Level): Friend | undefined {
  const { user, friends } = quarvel;
  if (!level.isRegular() || !level.isNew() || !user.checkAvailable(Availables.BEAT_FRIEND)) return undefined;
  const isHere = (place: { episode: number; level: number }) =>
    place.episode === Number(level.episodeNo) && place.level === level.levelNo;
  const here = levels.progress.data?.filter(isHere) ?? [];
  return here.map(({ id }) => friends.getById(id)).find(Boolean);
}
