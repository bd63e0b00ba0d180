/** How a share is made: a post, a request to friends, or a rewarded ad in place of both. */
export type ShareType = 'dialog' | 'request' | 'video';

export interface ShareRow {
  /** Also the occasion of the share texts. */
  id: string;
  /** Gold for a successful share. */
  bonus: number;
  /** Shortest time between two bonuses. */
  interval: string;
  type: ShareType;
  /** True when the player can watch an ad instead. */
  isRewardedVideo?: boolean;
  /** True when the first bonus is available at once, not after the first interval. */
  startAvailable?: boolean;
}

/** Occasions on which players of games with levels earn gold for sharing. */
export const SHARES = {
  victory: { id: 'victory', bonus: 20, interval: '20 minutes', type: 'dialog', isRewardedVideo: true },
  finishEpisode: {
    id: 'finishEpisode',
    bonus: 30,
    interval: '1 hour',
    type: 'dialog',
    isRewardedVideo: true,
    startAvailable: true,
  },
  beatFriend: { id: 'beatFriend', bonus: 10, interval: '1 minute', type: 'request', startAvailable: true },
  champion: { id: 'champion', bonus: 20, interval: '1 hour', type: 'dialog', isRewardedVideo: true },
  newLeague: {
    id: 'newLeague',
    bonus: 50,
    interval: '1 hour',
    type: 'dialog',
    isRewardedVideo: true,
    startAvailable: true,
  },
  dailyCup: { id: 'dailyCup', bonus: 20, interval: '20 minutes', type: 'dialog', isRewardedVideo: true },
} satisfies Record<string, ShareRow>;
