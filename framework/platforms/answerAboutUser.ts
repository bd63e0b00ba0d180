import type { SocialUser } from '../social/Social';

/** Callback of `aboutUser`, for one user or for a list. */
export type AboutUserCallback = ((user: SocialUser) => void) | ((users: SocialUser[]) => void);

/** Passes the loaded users to the callback of `aboutUser`: the first one when a single id was asked for. */
export function answerAboutUser(
  ids: string | readonly string[],
  loading: Promise<SocialUser[]>,
  callback: AboutUserCallback,
  onFailure: (error: unknown) => void,
): void {
  loading.then((users) => {
    const answer = typeof ids === 'string' ? users[0] : users;
    if (answer) (callback as (answer: unknown) => void)(answer);
  }, onFailure);
}
