import type { GameModule } from '../flow/GameModule';
import { HoseEpisodes } from './map/HoseEpisodes';
import { LevelPlot } from './play/LevelPlot';

/** The real services of games with levels, in place of the merge game's stand-ins. */
export const levelServices: GameModule['services'] = {
  createEpisodes: () => new HoseEpisodes(),
  createPlot: () => new LevelPlot(),
};
