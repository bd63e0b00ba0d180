import type { PlayOptions, Step } from '../../../flow/Metha';
import { canRate } from '../../../flow/placements/canRate';
import { levels } from '../../../levelsNamespace';
import { quarvel } from '../../../quarvel';
import { GameBase } from '../../game/GameBase';
import type { LevelScene } from './LevelScene';

interface FollowUp {
  window: string;
  isDue: (scene: LevelScene) => boolean;
  listArguments?: (scene: LevelScene) => unknown[];
}

const hasNewLeague = ({ oldLeague }: LevelScene): boolean => !quarvel.flags.norest && quarvel.user.league !== oldLeague;

/** Windows after a victory, in this order. */
const followUps: readonly FollowUp[] = [
  {
    window: 'RateWindow',
    isDue: () => quarvel.config.isNative && !quarvel.flags.norest && canRate(),
  },
  {
    window: 'NewLeagueWindow',
    isDue: hasNewLeague,
    listArguments: ({ boatswain }) => [boatswain.level],
  },
  { window: 'LeadersWindow', isDue: hasNewLeague },
];

/** Lists what the player sees after the outcome of a level, up to the moment in which they leave it. */
export function listOutcomeSteps(scene: LevelScene): Step[] {
  const { game } = scene;
  const isWon = game.outcome === GameBase.OUTCOME_VICTORY;
  const due = isWon ? followUps.filter(({ isDue }) => isDue(scene)) : [];
  return [
    (next) => scene.waitWinLoseAnimations(next),
    (next) => scene.animateGoalsComplete(next),
    (next) => scene.animateSceneBg(next),
    (next) => showResult(scene, next),
    ...due.map(({ window, listArguments }) => quarvel.metha.showWindow(window, ...(listArguments?.(scene) ?? []))),
    (next) => {
      game.stop();
      levels.currentGame = undefined;
      next();
    },
    () => leave(scene),
  ];
}

function showResult({ game, boatswain }: LevelScene, next: () => void): void {
  const { metha, lives, flags } = quarvel;
  if (game.outcome === GameBase.OUTCOME_VICTORY && !flags.victoryWindowDisabled)
    metha.showWindow('VictoryWindow', { level: boatswain.level, game, boatswain })(next);
  else if (game.outcome === GameBase.OUTCOME_LOST && lives) {
    const replay = (options?: PlayOptions) => {
      boatswain.intent = (done) => boatswain.REPLAY(done, options);
    };
    metha.showWindow('LoseWindow', replay, game)(next);
  } else next();
}

/** Starts a flow of its own, because the flow of the outcome ends with the level's scene. */
function leave({ boatswain }: LevelScene): void {
  quarvel.metha.distract({ focus: 'boatswain', control: 'panel_info', action: (next) => boatswain.intent(next) });
}
