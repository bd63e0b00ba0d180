/** Callback of the SDK, with an error or a response. */
type OnAnswer<T> = (error: { login?: boolean; connected?: boolean } | undefined, answer?: { response: T }) => void;

export interface MobagePerson {
  id: string;
  displayName: string;
  thumbnailUrl?: string;
  hasApp?: boolean;
}

/** Mobage's SDK for mobile pages. */
export interface MobageSdk {
  init(options: { clientId: string; redirectUri: string }): void;
  oauth: {
    getConnectedStatus(options: { state: string }, callback: OnAnswer<{ code: string }>): void;
    connect(options: object, callback: OnAnswer<{ code: string }>): void;
  };
  ui: {
    open(page: string, options?: object, callback?: OnAnswer<{ result?: { channel?: string } }>): void;
    show(page: string, options?: object): void;
  };
  /** The SDK repeats the answers of transactions in the backlog. */
  payment: { clearBacklog(transactionId: string): void };
  api: {
    people: {
      get(options: { id: string; group: string; fields: string[] }, callback: OnAnswer<MobagePerson[]>): void;
    };
  };
}

export const getMobageSdk = () => (globalThis as unknown as { mobage: MobageSdk }).mobage;

/** Wraps a call of the SDK in a promise. Rejects with the SDK's own error. */
export const askMobage = <T>(ask: (callback: OnAnswer<T>) => void): Promise<T> =>
  new Promise((resolve, reject) =>
    ask((error, answer) => {
      if (error || !answer) reject(error);
      else resolve(answer.response);
    }),
  );
