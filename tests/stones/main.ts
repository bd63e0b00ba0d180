import { projects } from '../../framework/core/config/projects';
import { manifest } from '../../start/manifest';
import { offerGlobals } from '../../start/offerGlobals';
import { pageConfig } from '../../start/pageConfig';
import { type Manifest, startGame } from '../../start/startGame';
import { stonesGame } from './stonesGame';

/** The game's own bundles. Windows, buttons and texts come from the merge game's. */
const own = Object.values(import.meta.glob<Manifest>('./packed/manifest.json', { eager: true, import: 'default' }))[0]!;

offerGlobals();
const settings = {
  ...pageConfig.settings,
  title: 'Stones',
  languages: ['en'],
  fonts: projects.hollowmere!.basic.fonts,
};
startGame(stonesGame, { ...pageConfig, projectName: 'gumdrift', settings }, manifest, {
  ...own,
  folder: 'tests/stones/packed/',
});
