/** The unit words of durations and how many seconds each lasts. The first one found in a text counts. */
export const INTERVALS = {
  second: 1,
  minute: 60,
  hour: 3600,
  day: 86400,
  week: 604800,
  month: 2592000,
};
