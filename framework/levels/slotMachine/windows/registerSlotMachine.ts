import { quarvel } from '../../../quarvel';
import type { LateScene } from '../../../ui/scene/SceneProxy';
import type { Windows } from '../../../ui/window/Windows';

const scene: LateScene = {
  name: 'SlotMachineScene',
  BUNDLES: ['slot_machine', 'main'],
  load: async () => (await import('../views/SlotMachineScene')).SlotMachineScene,
};

/** Registers the scene and the window of the slot machine. */
export function registerSlotMachine(windows: Windows): void {
  quarvel.scenes.register(scene.name, scene);
  windows.registerLate('SlotMachineRulesWindow', () => import('./SlotMachineRulesWindow'));
}
