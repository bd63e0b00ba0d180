/** Unit names in durations such as "5 minutes", with their length in seconds. The first name found in a text counts. */
export const INTERVALS = {
  second: 1,
  minute: 60,
  hour: 3600,
  day: 86400,
  week: 604800,
  month: 2592000,
};
