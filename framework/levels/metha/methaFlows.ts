import { isKnockoutGame } from '../../flow/knockout';
import type { PlayOptions, Step } from '../../flow/Metha';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import { BoostersBefore } from '../boosters/BoostersBefore';
import { Episode } from '../episodes/Episode';
import type { Level } from '../episodes/Level';
import type { Building } from '../map/views/WorldMap';
import type { BuildingGame } from './BuildingGame';

const getGame = () => quarvel.metha.getMainObject() as Partial<BuildingGame>;

interface StartOptions extends PlayOptions {
  /** The building that the level is played for. */
  building?: Building;
}

/**
 * Starts the next level of a game without a map of levels; its main object calls this in `wantsToPlay`. A window stands
 * before the level, except before the very first one.
 */
export function startNextLevel(done: () => void, { building, ...options }: StartOptions = {}): void {
  const { metha, plot } = quarvel;
  const level = chooseLevel(building);
  const leave: Step = (next) => plot.GameLeave(next, { level: options.level ?? level });
  const hasBoosters = BoostersBefore.isAvailable();
  if (!level.hasStartWindow() || (options.playNext && !hasBoosters)) {
    level.play(done, options);
    return;
  }
  const window = (building && getGame().startWindow) || 'LevelStartWindow';
  const showWindow = metha.showWindow(window, { building, level });
  const openWindow: Step = (next) => {
    if (building) metha.showControlsWhileFocused('MenuBarGoldItem');
    showWindow(next);
  };
  metha.compound(done, options.playNext ? [leave, openWindow] : [openWindow]);
}

/** Returns the level to play. A building's level can become the current one, which the play button must not animate. */
function chooseLevel(building?: Building): Level {
  const { playButton, user } = quarvel;
  const game = getGame();
  if (isKnockoutGame()) user.incLevel();
  if (building && game.chooseNextLevel) {
    playButton?.disableIncLevel();
    const needsLevel = !building.label || building.label.episode >= levels.episodes.getAmountEpisodes();
    if (needsLevel) {
      building.label = game.chooseNextLevel(building);
      game.save?.();
    }
    playButton?.enableIncLevel();
    const { episode, level: levelNo } = building.label!;
    const level = new Episode(episode, levelNo).getLevel(levelNo);
    level.building = building;
    return level;
  }
  const { episodeNo, levelNo } = user.getCurrentLevel();
  return new Episode(episodeNo, levelNo).getLevel(levelNo);
}

/** Ends the story after the last building. Call it while holding the focus. */
export function finishStory(done: () => void): void {
  const { metha } = quarvel;
  const final = getGame().dialogues?.Final;
  const talk = final && metha.showWindow('StoryDialogue', { dialogue: final.stages, bundles: final.bundles });
  metha.compound(done, [...(talk ? [talk] : []), metha.showWindow('AllDoneWindow')]);
}
