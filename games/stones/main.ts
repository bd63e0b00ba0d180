import { startLevelGame } from '../startLevelGame';
import { stonesGame } from './stonesGame';

startLevelGame(
  stonesGame,
  {
    projectName: 'stones',
    settings: {
      title: 'Stones',
      results: true,
      greetsEpisodes: true,
      features: ['battlePass', 'congratulation', 'medallion', 'treasureSearch'],
    },
  },
  import.meta.glob('./packed/manifest.json', { eager: true, import: 'default' }),
);
