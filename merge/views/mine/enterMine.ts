import { quarvel } from '../../../framework/quarvel';
import { type LateScene, SceneProxy } from '../../../framework/ui/scene/SceneProxy';

const mine: LateScene = {
  name: 'MineGameScene',
  BUNDLES: ['minesweeper', 'game'],
  load: async () => (await import('./MineGameScene')).MineGameScene,
};

/** Opens the mine scene within the flow that already holds the focus. */
export const enterMine = (_cell: unknown, done: () => void): void =>
  quarvel.scenes.replaceScene(new SceneProxy(mine, []), done);
