import type { BundleSource } from '../source';

/** What players can share, by occasion. Sharing waits for a platform that offers it; each text is a dictionary key. */
const shares = Object.fromEntries(
  ['victory', 'finishEpisode', 'beatFriend', 'newLeague', 'dailyCup', 'reward', 'share'].map((occasion) => [
    occasion,
    { texts: [{ title: 'messages:Share' }], en: [] },
  ]),
);

export const bundles: BundleSource[] = [
  {
    bundle: 'main',
    jsons: { share_json: () => shares },
    inline: {
      // No events are planned: the server and the event tool may add some later.
      friday_schedule: { url: 'quarvel/utils/events/client/hollowmereschedule.json', data: () => [] },
    },
  },
];
