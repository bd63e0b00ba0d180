/** Whether a field of this name opens a player's account or purse. What it holds goes into no log and no report. */
export const isSecret = (name: string): boolean =>
  /token|secret|password|signature|receipt|session|auth|(^|_)(sig|sign|sid)$|key$/i.test(name);
