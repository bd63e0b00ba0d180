import type { EventParameters } from '../../data/EventsLogger';
import { quarvel } from '../../quarvel';

/** Events that the server counts by one of their parameters. */
const families: Record<string, (parameters: EventParameters) => string> = {
  product_bought_language: () => `product_bought_${quarvel.settings.language}`,
  dau_language: () => `dau_${quarvel.settings.language}`,
  boosters_bought_item: ({ id }) => `boosters_bought_${id}`,
  star_chest_open_item: ({ id }) => `star_chest_open_${id}`,
  share_item: ({ id }) => `share_${id}`,
};

export const nameForServer = (name: string, parameters: EventParameters): string =>
  families[name]?.(parameters) ?? name;
