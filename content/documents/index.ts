import type { BundleSource } from '../source';

const invitation = {
  name: 'messages:SettingsWindow.InviteFriends.title',
  description: 'messages:SettingsWindow.InviteFriends.message',
};

const post = (key: string) => ({
  name: `messages:Share.${key}.Name`,
  description: `messages:Share.${key}.Description`,
});

/** A request to the friend whom the player has overtaken. */
const challenge = { to: '%{friendId}', title: 'messages:Share.BeatFriend.Name', message: 'messages:Share.BeatFriend' };

/**
 * Posts of players, by occasion: the texts in turn, and the images (`en`) of the bundle "share_pictures". Posts on
 * VK can have `vk`: ids of photos that were uploaded there.
 */
const shares = {
  share: { texts: [invitation], en: ['share'] },
  reward: { texts: [post('Reward')], en: ['reward'] },
  victory: { texts: [{ ...post('Victory1'), needs: 'score' }, post('Victory2')], en: ['victory'] },
  finishEpisode: { texts: [post('FinishEpisode1')], en: ['finishEpisode'] },
  newLeague: { texts: [post('newLeague')], en: ['newLeague'] },
  dailyCup: { texts: [post('DailyCup')], en: ['dailyCup'] },
  beatFriend: { texts: [challenge], en: ['victory'] },
};

export const bundles: BundleSource[] = [
  {
    bundle: 'main',
    jsons: { share_json: () => shares },
    inline: {
      // Disables events: the server and the event tool may add some later.
      friday_schedule: { url: 'quarvel/utils/events/client/hollowmereschedule.json', data: () => [] },
    },
  },
];
