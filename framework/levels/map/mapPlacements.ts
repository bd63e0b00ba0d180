import type { Placement } from '../../flow/placements/Placement';
import { quarvel } from '../../quarvel';

export const mapPlacements = (): Placement[] => [
  {
    name: 'animatePassLevel',
    at: ['FREE_FOCUS_MAIN'],
    priority: -2,
    filter: () => Boolean(quarvel.playButton?.passedLevel),
    action: () => quarvel.playButton!.animatePassLevel(),
  },
];
