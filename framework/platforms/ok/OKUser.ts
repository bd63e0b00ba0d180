import type { SocialUser } from '../../social/Social';

export interface OKUser {
  uid: string;
  first_name: string;
  last_name: string;
  pic128x128?: string;
}

/** Placeholder images, by parts of their URL. */
const placeholders = ['stub_128x128.gif', 'stub/user'];

export function formatUserData({ uid, first_name, last_name, pic128x128: picture = '' }: OKUser): SocialUser {
  const url = placeholders.some((name) => picture.includes(name)) ? '' : picture;
  return { id: uid, name: `${first_name} ${last_name}`, first_name, picture: { data: { url } } };
}
