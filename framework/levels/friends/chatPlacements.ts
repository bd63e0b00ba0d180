import type { Placement } from '../../flow/placements/Placement';
import { quarvel } from '../../quarvel';
import { showChatPresents } from '../../social/showChatPresents';

/** Shows the support team's presents between the levels. */
export const chatPlacements = (): Placement[] => [
  {
    name: 'showChatPresents',
    at: ['FREE_FOCUS_MAIN'],
    priority: 1,
    filter: () => quarvel.chatPresents !== undefined,
    action: () => showChatPresents(['MenuBarGoldItem', 'MenuBarLivesItem']),
  },
];
