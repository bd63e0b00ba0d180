import type { Node } from '../../../../engine';
import { gameHas } from '../../../core/config/features';
import { isRumble } from '../../../flow/knockout';
import { Metha, type PlayOptions, type Step } from '../../../flow/Metha';
import { canRate } from '../../../flow/placements/canRate';
import { levels } from '../../../levelsNamespace';
import { quarvel } from '../../../quarvel';
import { Fireworks } from '../../../ui/effects/Fireworks';
import { playOnce } from '../../../ui/spine/playOnce';
import { BaseWindow } from '../../../ui/window/BaseWindow';
import { ShadowView } from '../../../ui/window/ShadowView';
import { GameBase } from '../../game/GameBase';
import { gameSceneStyle } from '../../views/gameSceneStyle';
import { VictoryWindowHero } from '../../windows/victory/VictoryWindowHero';
import type { LevelPlot } from '../LevelPlot';
import { becomesChampion } from '../recordOutcome';
import { GameMessageView } from './GameMessageView';
import type { LevelScene } from './LevelScene';

const RAYS_DELAY_SECONDS = 0.7;
const RAYS_Z_ORDER = 20;

interface FollowUp {
  isDue: (scene: LevelScene) => boolean;
  /** Returns the step that shows it. */
  show: (scene: LevelScene) => Step;
}

const showWindow = (name: string, ...args: unknown[]): Step => quarvel.metha.showWindow(name, ...args);
const hasNewLeague = ({ oldLeague }: LevelScene): boolean => !quarvel.flags.norest && quarvel.user.league !== oldLeague;

/** What follows a victory, in this order. Some windows exist only in games that register them. */
const followUps: readonly FollowUp[] = [
  {
    isDue: ({ beatenFriend }) => beatenFriend !== undefined,
    show: ({ beatenFriend }) => showWindow('BeatFriendWindow', beatenFriend),
  },
  {
    isDue: () => quarvel.config.isNative && !quarvel.flags.norest && canRate(),
    show: () => showWindow('RateWindow'),
  },
  { isDue: hasNewLeague, show: ({ boatswain }) => showWindow('NewLeagueWindow', boatswain.level) },
  { isDue: hasNewLeague, show: () => showWindow('LeadersWindow') },
  {
    isDue: ({ game }) => Boolean(game.backgroundMission?.isMinigameReadyToFinish()),
    show: ({ game }) => showWindow(game.backgroundMission!.entry.nudgeWindow!, game.backgroundMission),
  },
  {
    isDue: ({ boatswain }) => quarvel.windows.isRegistered('ChampionWindow') && becomesChampion(boatswain.level),
    show: ({ boatswain }) => showWindow('ChampionWindow', boatswain.level),
  },
  { isDue: () => quarvel.heroes?.findReady() !== undefined, show: unlockHero },
  {
    isDue: () => quarvel.starChest !== undefined && !quarvel.starChest.locked,
    show: () => showWindow('StarChestWindow'),
  },
];

function unlockHero(): Step {
  const heroes = quarvel.heroes!;
  const color = heroes.findReady()!;
  heroes.setLevel(color, 1);
  return (next) => (quarvel.plot as LevelPlot).onFirstHeroesOpen(next, { color });
}

/** Lists what the player sees after the outcome of a level, up to the moment in which they leave it. */
export function listOutcomeSteps(scene: LevelScene): Step[] {
  const { game } = scene;
  const isWon = game.outcome === GameBase.OUTCOME_VICTORY;
  const due = isWon ? followUps.filter(({ isDue }) => isDue(scene)) : [];
  return [
    (next) => scene.waitWinLoseAnimations(next),
    (next) => scene.animateGoalsComplete(next),
    (next) => {
      if (isWon) celebrate(scene);
      scene.animateSceneBg(next);
    },
    ...(isWon ? [(next: () => void) => congratulate(scene, next)] : []),
    (next) => showResult(scene, next),
    ...due.map(({ show }) => show(scene)),
    (next) => {
      game.stop();
      levels.currentGame = undefined;
      next();
    },
    () => leave(scene),
  ];
}

/** Starts fireworks. They continue in front of the windows' shadow, and behind their words. */
function celebrate({ scene }: LevelScene): void {
  const zOrder = (ShadowView.Z_ORDER + BaseWindow.Z_ORDER) / 2;
  if (quarvel.metha.getType() !== Metha.KNOCKOUT) scene.addChild(new Fireworks(), zOrder);
}

function congratulate({ game, scene }: LevelScene, next: () => void): void {
  const { flags, windows, audio } = quarvel;
  if (!gameHas('congratulation') || flags.gameMessagesDisabled) {
    next();
    return;
  }
  audio.playSound('@gamemessage#url#congratulate_sfx');
  windows.onShowShadow();
  const { rays } = gameSceneStyle.congratulation;
  if (rays) scene.runAfter(RAYS_DELAY_SECONDS, () => showRays(scene, rays));
  const { DIRECTION_TOP_DOWN, DIRECTION_TOP_TOP } = GameMessageView;
  const direction = gameHas('risingBanner') ? DIRECTION_TOP_TOP : DIRECTION_TOP_DOWN;
  const json = '@gamemessage#json#game_message_victory_json';
  game.onGameMessage(next, 'messages:VICTORY', undefined, { json, direction, delay: 2 });
  if (gameHas('victoryHero')) new VictoryWindowHero().showOn(scene);
}

/** Plays once behind the banner. */
function showRays(scene: Node, { scale, position }: NonNullable<typeof gameSceneStyle.congratulation.rays>): void {
  const rays = playOnce(scene, '@exclamations#json#animation', { animation: 'rays', zOrder: RAYS_Z_ORDER });
  rays.setScale(scale);
  rays.setPositionRound(position);
}

function showResult({ game, boatswain }: LevelScene, next: () => void): void {
  const { metha, lives, flags, windows } = quarvel;
  const hasResult = game.outcome === GameBase.OUTCOME_VICTORY || game.outcome === GameBase.OUTCOME_LOST;
  if (flags.victoryWindowDisabled || !hasResult) next();
  else if (boatswain.level.episode.isBonusRound() && windows.isRegistered('BonusRoundWindow'))
    metha.showWindow('BonusRoundWindow', game)(next);
  else if (game.outcome === GameBase.OUTCOME_VICTORY)
    metha.showWindow('VictoryWindow', { level: boatswain.level, game, boatswain })(next);
  else if (lives) {
    const replay = (options?: PlayOptions) => {
      // A lost round of a cup can't be repeated.
      if (!isRumble()) boatswain.intent = (done) => boatswain.REPLAY(done, options);
    };
    metha.showWindow('LoseWindow', replay, game)(next);
  } else next();
}

/** Starts a flow of its own, because the flow of the outcome ends with the level's scene. */
function leave({ boatswain }: LevelScene): void {
  quarvel.metha.distract({ focus: 'boatswain', control: 'panel_info', action: (next) => boatswain.intent(next) });
}
