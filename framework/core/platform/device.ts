const isNamed = (names: RegExp): boolean => names.test(globalThis.navigator?.userAgent ?? '');

/** Facts about the device, from the browser's user agent. */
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
