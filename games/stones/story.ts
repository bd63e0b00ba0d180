import type { Comics } from '../../framework/flow/comics/Comics';

/** The story between the episodes. */
export const story: Record<string, Comics> = {
  finishEpisode: {
    json: '@comics#json#party_json',
    background: '@game_background#url#background',
    stages: [
      { showAnimation: 'arrive', idleAnimation: 'rest' },
      { showAnimation: 'cheer', idleAnimation: 'rest' },
    ],
    dialogue: [
      { text: 'messages:Story.finishEpisode.1', person: false },
      { text: 'messages:Story.finishEpisode.2', person: false },
    ],
    bundles: ['comics', 'game_background'],
  },
};
