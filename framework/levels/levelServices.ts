import { gameHas } from '../core/config/features';
import type { GameModule } from '../flow/GameModule';
import { quarvel } from '../quarvel';
import { SkinManager } from '../ui/skins/SkinManager';
import { GameHints } from './boosters/GameHints';
import { DailyCup } from './cup/DailyCup';
import { DailyLevel } from './daily/DailyLevel';
import { HoseEpisodes } from './map/HoseEpisodes';
import { PlayButton } from './map/PlayButton';
import { LevelPlot } from './play/LevelPlot';
import { LevelResults } from './results/LevelResults';
import { findProjectSlots } from './seasons/findProjectSlots';
import { LevelToolbar } from './toolbar/LevelToolbar';

/** The real services of games with levels, in place of the merge game's stand-ins. */
export const levelServices: GameModule['services'] = {
  createEpisodes: () => new HoseEpisodes(),
  createDailyCup: () => new DailyCup(DailyCup.TYPE_DAILY),
  createWeeklyCup: () => (gameHas('weeklyCup') ? new DailyCup(DailyCup.TYPE_WEEKLY) : undefined),
  createUserResult: () => new LevelResults(),
  createPlayButton: () => new PlayButton(),
  createDailyLevel: () => new DailyLevel(),
  createGameHints: () => (quarvel.config.type === 'board' ? new GameHints() : undefined),
  createPlot: () => new LevelPlot(),
  createSkins: () => new SkinManager(findProjectSlots),
  createToolbar: () => new LevelToolbar(),
};
