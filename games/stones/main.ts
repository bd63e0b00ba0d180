import { startLevelGame } from '../startLevelGame';
import { stonesGame } from './stonesGame';

startLevelGame(
  stonesGame,
  { projectName: 'gumdrift', folder: 'stones', settings: { title: 'Stones' } },
  import.meta.glob('./packed/manifest.json', { eager: true, import: 'default' }),
);
