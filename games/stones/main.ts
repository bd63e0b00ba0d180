import { projects } from '../../framework/core/config/projects';
import { pageConfig } from '../../start/pageConfig';
import { startLevelGame } from '../startLevelGame';
import { stonesGame } from './stonesGame';

const settings = {
  ...pageConfig.settings,
  title: 'Stones',
  languages: ['en'],
  fonts: projects.hollowmere!.basic.fonts,
};
startLevelGame(
  stonesGame,
  { projectName: 'gumdrift', folder: 'stones', settings },
  import.meta.glob('./packed/manifest.json', { eager: true, import: 'default' }),
);
