import { levelProductTexts } from '../../content/texts/levelProducts';
import { Messages } from '../../framework/core/Messages';
import { GoldBasedPrize } from '../../framework/levels/windows/shop/GoldBasedPrize';
import { SubscriptionPrize } from '../../framework/levels/windows/shop/SubscriptionPrize';
import { quarvel } from '../../framework/quarvel';
import { TOP_TO_BOTTOM } from '../../framework/ui/layout/arrangeWithMargins';
import { fitToBox } from '../../framework/ui/layout/fitToBox';
import { Layout } from '../../framework/ui/layout/Layout';
import type { Sheet } from './Sheet';

const games = [
  { type: 'match3', name: 'stones' },
  { type: 'board', name: 'laurelrun' },
  { type: 'board', name: 'whiskertumble', subtype: 'stacks' },
  { type: 'differences', name: 'spotwhistle' },
] as const;

/** The daily reward of the subscription in the different types of games with levels. */
export const subscriptionPrizes: Sheet = {
  folders: ['games/stones/packed/'],
  bundles: ['subscription_window', 'reward_icons'],
  show({ scene }) {
    // biome-ignore lint/complexity/useLiteralKeys: the dictionary is private
    Messages.setDictionary({ ...Messages['dictionary'], ...levelProductTexts });
    const prizes = games.map((game) => {
      Object.assign(quarvel.config, { subtype: undefined }, game);
      return game.type === 'match3' ? new SubscriptionPrize() : new GoldBasedPrize();
    });
    const rows = [prizes.slice(0, 2), prizes.slice(2)].map((row) => new Layout(row, { margin: 60 }));
    const table = new Layout(rows, { direction: TOP_TO_BOTTOM, margin: 30 });
    fitToBox(table, { width: scene.width - 60, height: scene.height - 60 });
    scene.put(table);
  },
};
