/** The default of callback slots, so that callers needn't check whether one is set. */
export function noop(): void {}
