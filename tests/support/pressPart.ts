import type { Node } from '../../engine';
import type { ProductRow } from '../../framework/store/ProductRow';
import type { UnitKind } from '../../merge/model/UnitRecord';
import { waitFor } from '../openGame';
import type { Island } from './Island';

/** Presses a button without caption in the top window. */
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

/** Finds the button with the price on a product's tile, or with "about" in the key the one that explains it. */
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
