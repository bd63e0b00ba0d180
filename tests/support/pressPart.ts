import type { Node } from '../../engine';
import type { ProductRow } from '../../framework/store/ProductRow';
import type { UnitKind } from '../../merge/model/UnitRecord';
import { waitFor } from '../openGame';
import type { Island } from './Island';

/** Presses a button of the top window that has no caption of its own. */
export async function pressPart(
  island: Island,
  find: (window: never, key: string) => Node | undefined,
  key = '',
): Promise<void> {
  const { page } = island;
  await waitFor(page, () => quarvel.windows.currentWindow()?.isBundlesLoaded);
  const name = `${find.name} ${key}`;
  await page.evaluate(`{
    const part = (${find})(quarvel.windows.currentWindow(), '${key}');
    void Object.assign(part, { adviceTarget: '${name}' });
  }`);
  await island.press(name);
}

/** On the tile of a product: the button with the price, or the one that explains. */
export const tileButton = (window: Node, key: string): Node | undefined => {
  type Part = Node & {
    settings?: object;
    forceTarget?: true;
    tileModel?: { product: ProductRow & { unit?: UnitKind } };
  };
  const [name, part] = key.split(' ');
  let button: Node | undefined;
  window.runForAllChildren((tile: Part) => {
    const { key: itemId, unit } = tile.tileModel?.product ?? {};
    if ((itemId ?? (unit && `${unit.code}_${unit.stage}`)) !== name) return;
    tile.runForAllChildren((node: Part) => {
      if (node.settings && !!node.forceTarget === (part !== 'about')) button = node;
    });
  });
  return button;
};
