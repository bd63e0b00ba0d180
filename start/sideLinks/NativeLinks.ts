import { device } from '../../framework/core/platform/device';
import { appStores, findSource } from '../../framework/core/platform/sources';
import { Resolution } from '../../framework/core/Resolution';
import { quarvel } from '../../framework/quarvel';
import { bundles } from '../../framework/resources/bundles';
import { panelWidth } from './panelWidth';

/** Width that a badge needs with its padding, in pixels. */
const NEEDED_WIDTH = 250;
const BADGE = { width: 246, height: 72 };

/** Adds links to the game in the app stores in the margin to the left of the game. */
export const NativeLinks = {
  isAppropriate: (): boolean => !device.isMobile && !findSource().noStoreLinks,

  createLinks(): void {
    const panel = document.getElementById('LeftBg');
    if (!panel || !NativeLinks.isAppropriate() || document.querySelector('.store-links')) return;
    const links = document.createElement('div');
    links.className = 'store-links';
    for (const shop of appStores) {
      const page = quarvel.config.sections?.[shop]?.url;
      const picture = bundles.store_links?.urls[`${shop}_png`];
      if (page && picture) links.append(createBadge(page, String(picture)));
    }
    panel.prepend(links);
    NativeLinks.onResize();
    Resolution.afterResolutionChanged(NativeLinks.onResize);
  },

  onResize(): void {
    const links = document.querySelector<HTMLElement>('.store-links');
    const isWide = panelWidth(document.getElementById('LeftBg')) >= NEEDED_WIDTH;
    if (links) links.style.display = isWide ? 'block' : 'none';
  },
};

function createBadge(page: string, image: string): HTMLElement {
  const link = Object.assign(document.createElement('a'), { href: page, target: '_blank', rel: 'noopener' });
  link.append(Object.assign(document.createElement('img'), { src: image, alt: '', ...BADGE }));
  return link;
}
