import { quarvel } from '../../../framework/quarvel';
import type { FixedWidthScene } from '../../../framework/ui/scene/FixedWidthScene';
import { SceneProxy } from '../../../framework/ui/scene/SceneProxy';
import type { BattlePlan } from '../../progression/fog/FogBlock';
import { BattleScene } from './BattleScene';

/** Goes to the battlefield, within the flow that holds the focus. */
export const enterBattle = (plan: BattlePlan, done: () => void): void =>
  quarvel.scenes.replaceScene(new SceneProxy<FixedWidthScene>(BattleScene, [plan]), done);
