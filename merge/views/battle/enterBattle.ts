import { quarvel } from '../../../framework/quarvel';
import { type LateScene, SceneProxy } from '../../../framework/ui/scene/SceneProxy';
import type { BattlePlan } from '../../progression/fog/FogBlock';

const battle: LateScene = {
  name: 'BattleScene',
  BUNDLES: ['battle', 'game'],
  load: async () => (await import('./BattleScene')).BattleScene,
};

/** Opens the battle scene within the flow that already holds the focus. */
export const enterBattle = (plan: BattlePlan, done: () => void): void =>
  quarvel.scenes.replaceScene(new SceneProxy(battle, [plan]), done);
