import type { BundleSource } from '../source';

const invitation = {
  name: 'messages:SettingsWindow.InviteFriends.title',
  description: 'messages:SettingsWindow.InviteFriends.message',
};

/** What players can share, by occasion. So far they only invite friends. */
const shares = Object.fromEntries(
  ['victory', 'finishEpisode', 'beatFriend', 'newLeague', 'dailyCup', 'reward', 'share'].map((occasion) => [
    occasion,
    { texts: [invitation], en: [] },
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
