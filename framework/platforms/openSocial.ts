/** OpenSocial: players, messages and activities. Several portals add this API to the page. */

export interface Person {
  getId(): string;
  getDisplayName(): string;
  getField(name: string): unknown;
}

export interface Answer<T = unknown> {
  hadError(): boolean;
  getData(): T;
}

export interface DataAnswer {
  hadError(): boolean;
  get<T>(key: string): Answer<T>;
}

interface People {
  asArray(): Person[];
}

interface DataRequest {
  newFetchPersonRequest(id: string): object;
  newFetchPeopleRequest(people: object, options: object): object;
  add(request: object, key: string): void;
  send(callback: (answer: DataAnswer) => void): void;
}

interface OpenSocial {
  newDataRequest(): DataRequest;
  newIdSpec(people: { userId: string; groupId: string }): object;
  newMessage(body: string, fields: object): object;
  newMediaItem(mimeType: string, url: string, fields: object): object;
  newActivity(fields: object): object;
  requestSendMessage<T>(to: string | string[], message: object, callback: (answer: Answer<T>) => void): void;
  requestShareApp(to: string, message: object, callback: (answer: Answer) => void): void;
  requestCreateActivity(activity: object, priority: string, callback?: (answer: Answer) => void): void;
  newBillingItem(fields: object): object;
  newPayment(fields: object): object;
  requestPayment<T>(payment: object, callback: (answer: Answer<T>) => void): void;
}

export const getOpenSocial = () => (globalThis as unknown as { opensocial: OpenSocial }).opensocial;

const MOST_FRIENDS = 1000;

/** Loads one data set. Rejects with the portal's answer. */
export function fetchData<T>(createRequest: (request: DataRequest) => object): Promise<T> {
  const request = getOpenSocial().newDataRequest();
  request.add(createRequest(request), 'data');
  return new Promise((resolve, reject) =>
    request.send((answer) => {
      const item = answer.get<T>('data');
      if (answer.hadError() || item.hadError()) reject(item);
      else resolve(item.getData());
    }),
  );
}

export const fetchViewer = () => fetchData<Person>((request) => request.newFetchPersonRequest('VIEWER'));

export async function fetchFriends(options: object = {}): Promise<Person[]> {
  const friends = getOpenSocial().newIdSpec({ userId: 'VIEWER', groupId: 'FRIENDS' });
  const people = await fetchData<People>((request) =>
    request.newFetchPeopleRequest(friends, { max: MOST_FRIENDS, ...options }),
  );
  return people.asArray();
}

/** Sends a message or an activity. Resolves with the portal's response, and rejects with its whole answer. */
export function send<T>(open: (callback: (answer: Answer<T>) => void) => void): Promise<T> {
  return new Promise((resolve, reject) =>
    open((answer) => {
      if (answer.hadError()) reject(answer);
      else resolve(answer.getData());
    }),
  );
}
