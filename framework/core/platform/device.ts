const isNamed = (names: RegExp): boolean => names.test(globalThis.navigator?.userAgent ?? '');

/** What the page runs on, by the name that its browser gives itself. */
export const device = {
  get isMobile(): boolean {
    return isNamed(/Android|iPhone|iPad|iPod|Mobile/);
  },
  get isIos(): boolean {
    return isNamed(/iPhone|iPad|iPod/);
  },
  get isAndroid(): boolean {
    return isNamed(/Android/);
  },
  hasTouch: 'ontouchstart' in globalThis || (globalThis.navigator?.maxTouchPoints ?? 0) > 0,
};
