import { quarvel } from '../../../quarvel';
import type { LateScene } from '../../../ui/scene/SceneProxy';
import type { Windows } from '../../../ui/window/Windows';

const cupScene: LateScene = {
  name: 'DailyCupScene',
  BUNDLES: ['daily_cup', 'main', 'windows', 'toolbar_items'],
  load: async () => (await import('../views/DailyCupScene')).DailyCupScene,
};

/** Registers the scene and the windows of the daily cup. */
export function registerCup(windows: Windows): void {
  quarvel.scenes.register(cupScene.name, cupScene);
  windows.registerLate('DailyCupLeadersWindow', () => import('./DailyCupLeadersWindow'));
  windows.registerLate('DailyCupRewardWindow', () => import('./DailyCupRewardWindow'));
  windows.registerLate('DailyCupRulesWindow', () => import('./DailyCupRulesWindow'));
}
