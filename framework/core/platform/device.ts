const isNamed = (names: RegExp): boolean => names.test(globalThis.navigator?.userAgent ?? '');

/** Facts about the device, from the browser's user agent. */
export const device = {
  get isMobile(): boolean {
    return isNamed(/Android|iPhone|iPod|Mobile/) || this.isIpad;
  },
  get isIos(): boolean {
    return isNamed(/iPhone|iPod/) || this.isIpad;
  },
  /** An iPad's browser calls itself a Macintosh, but no Macintosh has a touch screen. */
  get isIpad(): boolean {
    return isNamed(/iPad/) || (isNamed(/Macintosh/) && (globalThis.navigator?.maxTouchPoints ?? 0) > 1);
  },
  get isAndroid(): boolean {
    return isNamed(/Android/);
  },
  hasTouch: 'ontouchstart' in globalThis || (globalThis.navigator?.maxTouchPoints ?? 0) > 0,
};
