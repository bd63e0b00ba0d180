import { noop } from '../../framework/core/noop';
import { FREE_FOCUS, type Placement } from '../../framework/flow/placements/Placement';
import { quarvel } from '../../framework/quarvel';
import { Game } from '../model/Game';
import { specialEnergyOffer } from '../model/specialEnergyOffer';
import { helpWithEnergy, needsHelpWithEnergy } from './helpWithEnergy';

/** Placements of the island: actions that start by themselves at a moment such as a free focus. */
export const createMergePlacements = (): Placement[] => [
  {
    name: 'runCounterStages',
    at: FREE_FOCUS,
    priority: 1,
    action: () => {
      const counter = Game.currentGame?.counter;
      if (counter && !counter.isActive()) counter.setTimeout(noop, 0);
    },
  },
  {
    name: 'repeatedQuests',
    at: ['ONSHOW_NO_FOCUS_CHECK', 'AFTER_GAME_START'],
    priority: 1,
    interval: quarvel.config.debugMode ? '10 seconds' : '1 hour',
    filter: () => quarvel.environment.isGameScene() && Boolean(Game.currentGame?.quests.isRepeatedQuestsAvailable()),
    action: () => Game.currentGame?.quests.runRepeatedQuests(),
  },
  {
    name: 'helpWithEnergy',
    at: ['FREE_FOCUS_MAIN', 'EMPTY_COUNTER'],
    priority: 1,
    filter: needsHelpWithEnergy,
    action: helpWithEnergy,
  },
  {
    name: 'runSpecialEnergyOffer',
    at: ['FREE_FOCUS_MAIN', 'EMPTY_COUNTER'],
    filter: () => specialEnergyOffer.wantsToShow,
    action: () => {
      specialEnergyOffer.wantsToShow = false;
      quarvel.metha.display({
        focus: 'SpecialEnergyOfferWindow',
        action: quarvel.metha.showWindow('SpecialEnergyOfferWindow'),
      });
    },
  },
];
