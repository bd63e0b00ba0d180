import type { LateScene } from '../../ui/scene/SceneProxy';
import type { Comics } from './Comics';

/** The scene of comics, for `quarvel.scenes.register`. Its arguments are a comics and a callback for its end. */
export const comicsScene: LateScene = {
  name: 'ComicsScene',
  BUNDLES: ({ bundles = [] }: Comics) => ['dialogues', 'dialogues_minimal', ...bundles],
  load: async () => (await import('./ComicsScene')).ComicsScene,
};
