import { quarvel } from '../framework/quarvel';
import { ServerChat } from '../framework/social/ServerChat';
import type { LateScene } from '../framework/ui/scene/SceneProxy';

const scene: LateScene = {
  name: 'ChatScene',
  // Only games with heroes have their bundle.
  BUNDLES: ['chat', 'reward_icons', 'heroes'],
  load: async () => (await import('../framework/social/views/chat/ChatScene')).ChatScene,
};

/** Creates the support chat and makes its scene available. */
export function createServerChat(): ServerChat {
  quarvel.scenes.register(scene.name, scene);
  return new ServerChat();
}
