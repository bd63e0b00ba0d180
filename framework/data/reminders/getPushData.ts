import { Messages } from '../../core/Messages';
import { Random } from '../../core/Random';
import { toArray } from '../../core/toArray';
import { quarvel } from '../../quarvel';
import { type PushType, pushTypes } from './pushTypes';

export interface PushData {
  text: string;
  title: string;
  /** Number of the variant, so that a second sender can use the same text. */
  index: number;
}

/** Returns a reminder's text in the player's language: the variant `index`, or a random one. */
export function getPushData(type: PushType, index?: number): PushData {
  const { title: gameTitle = '', type: game } = quarvel.config;
  const entry: { key: string; mergeKey?: string } = pushTypes[type];
  const key = (game === 'merge' && entry.mergeKey) || entry.key;
  const list = (name: string) => (Messages.has(name) ? toArray(Messages.get(name, titles)) : []);
  const titles = { gameTitle: gameTitle && Messages.get(gameTitle) };
  const texts = list(key);
  const names = list(`${key}.Title`);
  const variant = index ?? (texts.length ? Random.random(0, texts.length - 1) : 0);
  const title = names[variant] ?? names[Math.floor(Math.random() * names.length)];
  return { text: texts[variant] ?? '', title: title ?? '', index: variant };
}
