import { Messages } from '../Messages';

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** Formats the time left: "01:02:03", or days and hours when it is longer than a day. */
export function intervalToString(milliseconds: number, withHours = true): string {
  const total = Math.ceil(milliseconds / 1000);
  const seconds = twoDigits(total % 60);
  const minutes = twoDigits(Math.floor(total / 60) % 60);
  const hours = Math.floor(total / 3600);
  if (total > 86400) return Messages.get('dayTimeString', { day: Math.floor(hours / 24), hr: hours % 24 });
  if (withHours) return `${twoDigits(hours)}:${minutes}:${seconds}`;
  return hours > 0 ? Messages.get('hoursMinutesString', { hr: hours, min: minutes }) : `${minutes}:${seconds}`;
}
