import type { SocialUser } from '../../social/Social';

export interface VKUser {
  id: number;
  first_name: string;
  last_name: string;
  photo_200?: string;
  /** Set for deleted and blocked pages. */
  deactivated?: string;
}

const NO_PHOTO = 'camera_200.png';

export function formatUserData({ id, first_name, last_name, photo_200: url }: VKUser): SocialUser {
  const picture = url && !url.includes(NO_PHOTO) ? { data: { url } } : undefined;
  return { id: String(id), name: `${first_name} ${last_name}`, first_name, picture };
}

/** Returns the friends who play, or those who don't. */
export function prepareFriendsData(users: readonly VKUser[], players: readonly string[], inApp: boolean): SocialUser[] {
  return users
    .filter(({ deactivated }) => !deactivated)
    .map(formatUserData)
    .filter(({ id }) => players.includes(id) === inApp);
}
