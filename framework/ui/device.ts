const userAgent = globalThis.navigator?.userAgent ?? '';

const browsers: [RegExp, string][] = [
  [/OPR|Opera/, 'Opera'],
  [/Edg/, 'Edge'],
  [/YaBrowser/, 'Yandex'],
  [/Firefox|FxiOS/, 'Firefox'],
  [/Chrome|CriOS/, 'Chrome'],
  [/Mobile.*Safari/, 'Mobile Safari'],
  [/Safari/, 'Safari'],
];

/** What the page runs on, as far as the look and feel depends on it. */
export const device = {
  isMobile: /Android|iPhone|iPad|iPod|Mobile/.test(userAgent),
  isIos: /iPhone|iPad|iPod/.test(userAgent),
  browserName: browsers.find(([pattern]) => pattern.test(userAgent))?.[1] ?? '',
  hasTouch: 'ontouchstart' in globalThis || (globalThis.navigator?.maxTouchPoints ?? 0) > 0,
};

/** Letters are drawn a little higher there. */
export const isSafari = (): boolean =>
  device.browserName === 'Safari' || device.browserName === 'Mobile Safari' || device.isIos;
