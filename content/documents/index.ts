import type { BundleSource } from '../source';

const invitation = {
  name: 'messages:SettingsWindow.InviteFriends.title',
  description: 'messages:SettingsWindow.InviteFriends.message',
};

/** A request to the friend whom the player has overtaken. */
const challenge = { to: '%{friendId}', title: invitation.name, message: invitation.description };

const prize = { name: 'messages:Share.Reward.Name', description: 'messages:Share.Reward.Description' };

/**
 * What players can share, by occasion. Without pictures of their own (`en`), posts show the first loading screen. Posts
 * on VK can have `vk`: ids of photos that were uploaded there.
 */
const shares = {
  ...Object.fromEntries(
    ['victory', 'finishEpisode', 'newLeague', 'dailyCup', 'share'].map((occasion) => [
      occasion,
      { texts: [invitation], en: [] },
    ]),
  ),
  beatFriend: { texts: [challenge], en: [] },
  reward: { texts: [prize], en: [] },
};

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
