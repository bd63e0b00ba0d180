import type { SocialUser } from '../../social/Social';

export interface OKUser {
  uid: string;
  first_name: string;
  last_name: string;
  pic128x128?: string;
}

/** What OK shows for people without a picture. */
const placeholders = ['stub_128x128.gif', 'stub/user'];

/** How the game knows a user of OK. */
export function formatUserData({ uid, first_name, last_name, pic128x128: picture = '' }: OKUser): SocialUser {
  const url = placeholders.some((name) => picture.includes(name)) ? '' : picture;
  return { id: uid, name: `${first_name} ${last_name}`, first_name, picture: { data: { url } } };
}
