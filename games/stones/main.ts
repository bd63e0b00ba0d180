import { projects } from '../../framework/core/config/projects';
import { manifest as mergeManifest } from '../../start/manifest';
import { offerGlobals } from '../../start/offerGlobals';
import { pageConfig } from '../../start/pageConfig';
import { startGame } from '../../start/startGame';
import { manifest } from './manifest';
import { stonesGame } from './stonesGame';

offerGlobals();
const settings = {
  ...pageConfig.settings,
  title: 'Stones',
  languages: ['en'],
  fonts: projects.hollowmere!.basic.fonts,
};
// Buttons and most windows come from the merge game's bundles.
startGame(stonesGame, { ...pageConfig, projectName: 'gumdrift', settings }, mergeManifest, manifest);
