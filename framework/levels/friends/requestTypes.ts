import { quarvel } from '../../quarvel';

export const HELP_COINS_AMOUNT = 10;
export const STUCK_COINS_AMOUNT = 50;

/** A present that a request holds. */
export type Gift = { gold: number } | { lives: number } | { stars: number };

export interface RequestType {
  /** Icon of the present, from the bundle "reward_icons". */
  image?: string;
  /** Replaces the sender's portrait. */
  avatar?: string;
  /** Message key of the row's text. */
  text: string;
  /** Message key of the button; "Accept" by default. */
  button?: string;
  /** Prefix of the message that the platform sends to the friend. Without it nothing is sent. */
  message?: string;
  /** Type of the request that the friend receives in return. */
  answer?: number;
  /** Paid to the player. */
  gift?: Gift;
  /** True when answering the request counts as helping a friend. */
  isHelp?: boolean;
}

const life = '@toolbar_items#frame#life_png';
const coin = '@menubar#frame#coin_png';
const star = '@reward_icons#frame#stars_png';

/** All types of requests that this device can show. */
export const REQUEST_TYPES: Readonly<Record<number, RequestType>> = {
  0: { image: life, button: 'Send', text: 'AskLiveRequest', message: 'sendLiveRequest', answer: 1, isHelp: true },
  1: { image: life, text: 'SendLiveRequest', message: 'thanksForLiveRequest', gift: { lives: 1 } },
  2: { image: star, button: 'Send', text: 'AskStarRequest', message: 'sendStarRequest', answer: 3, isHelp: true },
  3: { image: star, text: 'SendStarRequest', message: 'thanksForStarRequest', gift: { stars: 1 } },
  4: { image: life, button: 'Send', text: 'AskHelpRequest', message: 'sentHelpRequest', answer: 5, isHelp: true },
  5: { image: life, text: 'SentHelpRequest', message: 'thanksForHelpRequest', gift: { lives: 1 } },
  6: { image: star, button: 'Send', text: 'AskHelpRequest', message: 'sentHelpRequest', answer: 7, isHelp: true },
  7: { image: star, text: 'SentHelpRequest', message: 'thanksForHelpRequest', gift: { stars: 1 } },
  8: { avatar: '@toolbar_items#frame#toolbar_dailybonus_icon_png', button: 'Collect', text: 'BountyRequest' },
  9: { image: coin, button: 'Send', text: 'AskHelpRequest', message: 'sentHelpRequest', answer: 10, isHelp: true },
  10: { image: coin, text: 'SentHelpRequest', message: 'thanksForHelpRequest', gift: { gold: HELP_COINS_AMOUNT } },
  12: { image: coin, button: 'Send', text: 'AskCoinsRequest', message: 'sendCoinsRequest', answer: 13, isHelp: true },
  13: { image: coin, text: 'SendCoinsRequest', message: 'thanksForCoinsRequest', gift: { gold: HELP_COINS_AMOUNT } },
  14: { image: coin, text: 'SendStuckHelpRequest', gift: { gold: STUCK_COINS_AMOUNT }, isHelp: true },
};

/** Returns the types that this game can process. */
export function listAvailableTypes(): number[] {
  const { config, lives, starChest } = quarvel;
  return [
    ...[14, 8],
    ...(config.type === 'match3' ? [] : [13, 12, 10, 9]),
    ...(lives ? [5, 4, 1, 0] : []),
    ...(starChest ? [7, 6, 3, 2] : []),
  ];
}
