import type { GameModule } from '../framework/flow/GameModule';
import { Episodes } from '../framework/levels/episodes/Episodes';
import { levelViewStyle } from '../framework/levels/map/levelViewStyle';
import { quarvel } from '../framework/quarvel';

/**
 * Throws an error that lists what a game with levels lacks. Without these parts it would hang, or show the levels of
 * another game. Only the development server calls this.
 */
export function checkGame({ services, createGame, levelScene }: GameModule): void {
  const { config, metha } = quarvel;
  if (config.type === 'merge') return;
  const needs = {
    'the shared parts in its module: `...levelGame`': services?.createEpisodes,
    '`createGame` in its module': createGame,
    '`levelScene` in its module': levelScene,
    'a bundle "episode_0" with the document "levels"': Episodes.getAmountEpisodes(),
    'places of the levels on the map: call `dressLevelGame` in `dress`':
      !metha.hasLevelMap() || Object.keys(levelViewStyle.positions).length,
  };
  const missing = Object.entries(needs).flatMap(([need, isMet]) => (isMet ? [] : need));
  if (missing.length) throw new Error(`The game "${config.name}" lacks ${missing.join('; ')}`);
}
