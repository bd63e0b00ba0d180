/** What the kit calls back with: an error, or an answer. */
type OnAnswer<T> = (error: { login?: boolean; connected?: boolean } | undefined, answer?: { response: T }) => void;

export interface MobagePerson {
  id: string;
  displayName: string;
  thumbnailUrl?: string;
  hasApp?: boolean;
}

/** Mobage's kit for pages on phones. */
export interface MobageKit {
  init(options: { clientId: string; redirectUri: string }): void;
  oauth: {
    getConnectedStatus(options: { state: string }, callback: OnAnswer<{ code: string }>): void;
    connect(options: object, callback: OnAnswer<{ code: string }>): void;
  };
  ui: {
    open(page: string, options?: object, callback?: OnAnswer<{ result?: { channel?: string } }>): void;
    show(page: string, options?: object): void;
  };
  api: {
    people: {
      get(options: { id: string; group: string; fields: string[] }, callback: OnAnswer<MobagePerson[]>): void;
    };
  };
}

export const getMobageKit = () => (globalThis as unknown as { mobage: MobageKit }).mobage;

/** Waits for an answer of the kit; an error is thrown as it came. */
export const askMobage = <T>(ask: (callback: OnAnswer<T>) => void): Promise<T> =>
  new Promise((resolve, reject) =>
    ask((error, answer) => {
      if (error || !answer) reject(error);
      else resolve(answer.response);
    }),
  );
