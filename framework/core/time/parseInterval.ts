import { INTERVALS } from './INTERVALS';

/** Converts a duration such as "5 minutes" or "3 day" to milliseconds. A number without a unit counts as seconds. */
export function parseInterval(text: string): number {
  const milliseconds = Number.parseInt(text, 10) * 1000;
  const unit = Object.entries(INTERVALS).find(([word]) => text.includes(word));
  return milliseconds * (unit ? unit[1] : 1);
}
