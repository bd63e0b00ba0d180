import { quarvel } from '../framework/quarvel';
import { ServerChat } from '../framework/social/ServerChat';
import type { LateScene } from '../framework/ui/scene/SceneProxy';

const scene: LateScene = {
  name: 'ChatScene',
  BUNDLES: ['chat', 'reward_icons'],
  load: async () => (await import('../framework/social/views/chat/ChatScene')).ChatScene,
};

/** Creates the support chat and makes its scene available. */
export function createServerChat(): ServerChat {
  quarvel.scenes.register(scene.name, scene);
  return new ServerChat();
}
