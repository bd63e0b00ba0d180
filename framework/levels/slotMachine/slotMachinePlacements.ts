import { missionTypes } from '../../data/missionTypes';
import type { ForceConfig } from '../../flow/forces/ForceConfig';
import type { Placement } from '../../flow/placements/Placement';
import { quarvel } from '../../quarvel';
import type { SlotMachineMissionLogic } from './SlotMachineMissionLogic';

export const slotMachineForce: ForceConfig = { id: 35, text: 'messages:SlotMachine.Force' };

const findMachine = () => {
  const mission = quarvel.missionManager.findByType(missionTypes.TYPE_SLOT_MACHINE);
  return mission?.isRunning() ? (mission.logic as SlotMachineMissionLogic).slotMachine : undefined;
};

/** Explains the slot machine at the first visit. */
export const slotMachinePlacements = (): Placement[] => [
  {
    name: 'slotMachineForce',
    at: ['FREE_FOCUS_OTHER'],
    filter: () =>
      quarvel.environment.isSlotMachineScene() && Boolean(findMachine()) && quarvel.forces.isDue(slotMachineForce),
    action: () => findMachine()?.showForce(),
  },
];
