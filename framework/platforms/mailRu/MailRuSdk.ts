/** Event of a Mail.ru dialog. */
export interface MailRuEvent {
  status?: string;
  data?: unknown;
  channel?: string;
}

export interface MailRuUser {
  uid: string;
  first_name: string;
  last_name: string;
  pic_128?: string;
  app_installed?: unknown;
}

type OnUsers = (users?: MailRuUser[] | { error: unknown }) => void;

/** Mail.ru's SDK for pages embedded in its portal. */
export interface MailRuSdk {
  loader: { require(name: string, callback: () => void): void };
  events: { listen(event: unknown, callback: (event: MailRuEvent) => void): void };
  app: {
    init(privateKey?: string): void;
    events: Record<
      'friendsInvitation' | 'friendsRequest' | 'readHash' | 'incomingPayment' | 'paymentDialogStatus',
      unknown
    >;
    payments: { showDialog(order: object): void };
    friends: { invite(options: object): void; request(options: object): void };
    utils: { setHeight(height: number): void; hash: { read(): void } };
  };
  common: {
    events: Record<'streamPublish', unknown>;
    stream: { post(options: object): void };
    friends: { getAppUsers(callback: OnUsers, extended: boolean): void; getExtended(callback: OnUsers): void };
    users: { getInfo(callback: OnUsers, ids: string[]): void };
  };
  utils: {
    sign(request: object): object;
    apiOverJSONP(address: string, request: object): void;
  };
  /** Mail.ru calls it with the header and footer for phones. */
  callhf?(parts: { header: string; footer: string }): void;
}

export const getMailRuSdk = () => (globalThis as unknown as { mailru: MailRuSdk }).mailru;
