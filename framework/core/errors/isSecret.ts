/** Returns true when a field of this name may hold a credential. Its value must appear in no log and no report. */
export const isSecret = (name: string): boolean =>
  /token|secret|password|signature|receipt|session|auth|(^|_)(sig|sign|sid)$|key$/i.test(name);
