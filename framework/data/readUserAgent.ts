const browsers: [RegExp, string][] = [
  [/(?:OPR|Opera)\/(\d+)/, 'Opera'],
  [/Edg\w*\/(\d+)/, 'Edge'],
  [/YaBrowser\/(\d+)/, 'Yandex'],
  [/(?:Firefox|FxiOS)\/(\d+)/, 'Firefox'],
  [/(?:Chrome|CriOS)\/(\d+)/, 'Chrome'],
  [/Version\/(\d+).*Safari/, 'Safari'],
];

/** Returns the browser's name and major version. */
export function readUserAgent(userAgent: string): { browser: string; version: string } {
  for (const [pattern, browser] of browsers) {
    const match = pattern.exec(userAgent);
    if (match) return { browser, version: match[1]! };
  }
  return { browser: 'unknown', version: '' };
}
