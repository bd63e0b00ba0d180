import { quarvel } from '../../../framework/quarvel';
import { getStageData } from '../../model/families/Families';
import { getGame } from '../../model/Game';
import type { GameEventType } from '../../model/gameEvents';
import type { UnitFilter } from '../../model/unitFilters';

/** A step asks for one move. */
export interface TutorialStep {
  /** Kind of move. It selects the hint and the game events that end the step. */
  type: GameEventType;
  /** Units, or the id of a fog block. */
  targets?: UnitFilter | readonly UnitFilter[] | string;
  /** Unit that the target must give. */
  prizes?: UnitFilter;
  /** Speaking character and the key of its text. */
  person?: string;
  text?: string;
  /** The text is hidden when this returns false, because the player has already done what it asks for. */
  textFilter?: () => boolean;
  /** Controls that stay visible. */
  controls?: string | readonly string[];
  /** Longest wait for the move to become possible. */
  wait?: string;
  /** Doesn't scroll the map to the move. */
  noScroll?: boolean;
}

export interface Tutorial {
  steps: readonly TutorialStep[];
  /** Starts again after a reload while its quest is unfinished. */
  replayOnReload?: boolean;
  /** The tutorial is skipped when this returns false. */
  filter?: () => boolean;
}

const unit = (code: string, stage: number) => ({ code, stage });
const speaker = (person: string) => (text: string, step: TutorialStep) => ({
  ...step,
  person,
  text: `messages:Tutorial.${text}`,
});
const dwarf = speaker('dwarf');
const worker = speaker('worker');

const levelAndCoins = ['MenuBarGameLevelItem', 'MenuBarCoinsItem'];
const soldiers = 'MenuBarWandsItem';
const sideBar = 'sidebar';

/** True when there is enough energy for the first task of the wood generator. */
const canMineGenerator = () => quarvel.lives.amount >= getStageData(unit('woodgenerator', 0)).mineable![0]!.energy;

/** All tutorials, by the quest or the unit that starts them. */
export const MergeTutorials: Readonly<Record<string, Tutorial> & Record<'dwarf' | 'wood_2', Tutorial>> = {
  dwarf: { steps: [dwarf('dwarf.step1', { type: 'merge', targets: unit('dwarf', 0) })] },
  wheat_3: {
    replayOnReload: true,
    steps: [0, 1, 2].map((stage) =>
      dwarf(`wheat_3_tutorial.step${stage + 1}`, {
        type: 'merge',
        targets: unit('wheat', stage),
        controls: levelAndCoins,
      }),
    ),
  },
  dishes_0: {
    replayOnReload: true,
    steps: [
      dwarf('dishes_0.step1', { type: 'spawn', targets: unit('wheat', 3), controls: sideBar }),
      dwarf('dishes_0.step2', { type: 'harvest', targets: unit('wheat', 4), controls: sideBar }),
      dwarf('dishes_0.step3', {
        type: 'spawn',
        targets: unit('dwarf', 1),
        prizes: unit('wands', 0),
        controls: sideBar,
        textFilter: () => getGame().orders.findCanCook() !== undefined,
      }),
      dwarf('dishes_0.step5', { type: 'harvest', targets: unit('wands', 0), controls: soldiers }),
      dwarf('dishes_0.step6', { type: 'openfog', targets: 'fog2', controls: soldiers, noScroll: true }),
    ],
  },
  woodsource_1_1: {
    steps: [
      worker('woodsource_1.step1', { type: 'startmining', targets: unit('woodsource', 1) }),
      worker('woodsource_1.step2', {
        type: 'spawn',
        targets: unit('woodsource', 1),
        prizes: unit('wood', 0),
        wait: '15 seconds',
      }),
      worker('woodsource_1.step2.1', { type: 'merge', targets: unit('wood', 0) }),
      worker('woodsource_1.step3', { type: 'startmining', targets: unit('woodsource', 1) }),
      worker('woodsource_1.step4', { type: 'speedup', targets: unit('woodsource', 1) }),
      worker('woodsource_1.step5', { type: 'spawn', targets: unit('woodsource', 1), prizes: unit('woodchest', 0) }),
      worker('woodsource_1.step6', { type: 'spawn', targets: unit('woodchest', 0) }),
    ],
  },
  wood_2: {
    steps: [
      worker('wood_2.step1', { type: 'startbuilding', targets: unit('wood', 2) }),
      worker('wood_2.step2', { type: 'speedup', targets: unit('wood', 2) }),
    ],
  },
  woodgenerator_1: {
    filter: canMineGenerator,
    steps: [
      worker('woodgenerator_1.step1', { type: 'startmining', targets: unit('woodgenerator', 0) }),
      worker('woodgenerator_1.step2', { type: 'spawn', targets: unit('woodgenerator', 0), wait: '15 seconds' }),
    ],
  },
  fruitshop_0: { steps: [dwarf('fruitshop_0.step1', { type: 'buyfreeunit', targets: unit('fruitshop', 0) })] },
  resourceshop_0: { steps: [dwarf('resourceshop_0.step1', { type: 'buyfreeunit', targets: unit('resourceshop', 0) })] },
  discountshop_0: { steps: [dwarf('discountshop_0.step1', { type: 'buyfreeunit', targets: unit('discountshop', 0) })] },
};
