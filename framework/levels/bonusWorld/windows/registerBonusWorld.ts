import type { Mission } from '../../../missions/Mission';
import { quarvel } from '../../../quarvel';
import type { LateScene } from '../../../ui/scene/SceneProxy';
import { getBackgroundBundle } from '../../views/getBackgroundBundle';
import type { BonusWorldMissionLogic } from '../BonusWorldMissionLogic';

const scene: LateScene = {
  name: 'BonusWorldScene',
  BUNDLES: ({ logic }: Mission) => {
    const { bundle } = (logic as BonusWorldMissionLogic).bonusWorld.config;
    return ['main', 'toolbar_items', bundle, getBackgroundBundle(bundle)];
  },
  load: async () => (await import('../views/BonusWorldScene')).BonusWorldScene,
};

export function registerBonusWorld(): void {
  quarvel.scenes.register(scene.name, scene);
}
