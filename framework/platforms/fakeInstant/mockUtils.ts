import { askDeveloper } from './askDeveloper';

/** Content of a shared post. `data` is an additional payload for the receiver's game. */
export interface SharedContent {
  intent: string;
  text?: string;
  image?: string;
  data?: unknown;
}

interface Alert {
  title?: string;
  message?: string;
  image?: string;
  /** Text of the button. */
  cta?: string;
}

/** Like the real SDK, the mock knows nobody before the developer has pressed "Play!". */
export const mockState = { initialized: false };

/** Functions of the mock of Facebook's SDK. The console has them as `Utils`. */
export const mockUtils = {
  log: (...values: unknown[]): void => console.log('[FBFakeInstant Mock]:', ...values),

  returnAndLog<T>(name: string, value: T): T {
    mockUtils.log(name, value);
    return value;
  },

  returnUserData(name: string, value: string): string {
    if (mockState.initialized) return mockUtils.returnAndLog(name, value);
    mockUtils.log('User Data is not available until startGameAsync has resolved');
    return '';
  },

  createAlert({ title, message = '', image, cta }: Alert, onClosed: () => void): void {
    askDeveloper(message, { title, image, button: cta }).then(onClosed);
  },

  /** Shows the content; resolves when the developer has closed the dialog. */
  shareAsync: ({ intent, text = '', data, image }: SharedContent): Promise<void> =>
    askDeveloper(`Share Intent: ${intent}\nShare text: ${text}\nShare payload: ${JSON.stringify(data)}`, {
      title: 'Shared content',
      image,
    }),

  /** Returns the parameters of the page's URL, each with a list of its values. */
  getQueryString(): Record<string, string[]> {
    const query = new URLSearchParams(location.search);
    return Object.fromEntries([...query.keys()].map((name) => [name, query.getAll(name)]));
  },

  async getFromLocalStorage(key: string, names: readonly string[]): Promise<Record<string, unknown>> {
    const record = JSON.parse(localStorage.getItem(key) ?? '{}');
    return Object.fromEntries(names.map((name) => [name, record[name]]));
  },

  async writeToLocalStorage(key: string, value: unknown): Promise<void> {
    localStorage.setItem(key, JSON.stringify(value));
  },
};
