import { director } from '../../engine';
import { quarvel } from '../../framework/quarvel';
import { startToolkit } from '../../framework/ui/testing/startToolkit';
import { dressGame } from '../../merge/styles/dressGame';
import { sheets } from './sheets';

/**
 * Development page that shows components in all their states: `/gallery.html?buttons` shows the buttons. Without a
 * name it lists the sheets.
 */
async function main(): Promise<void> {
  const name = location.search.slice(1);
  const sheet = sheets[name];
  if (!sheet) {
    document.body.innerHTML = Object.keys(sheets)
      .map((key) => `<p><a href="?${key}">${key}</a></p>`)
      .join('');
    // The game's page never scrolls.
    Object.assign(document.body.style, { overflow: 'auto', touchAction: 'auto' });
    return;
  }
  const scene = await startToolkit({
    width: innerWidth,
    height: innerHeight,
    bundles: sheet.bundles,
    folders: sheet.folders,
    dress: dressGame,
  });
  Object.assign(window, { quarvel, director });
  sheet.show(scene);
  window.addEventListener('resize', () => location.reload());
  document.title = `ready: ${name}`;
}

main();
