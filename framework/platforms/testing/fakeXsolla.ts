import { quarvel } from '../../quarvel';
import type { FakeSdk, Mood } from './FakeSdk';

/** Login in a popup, which posts a message to the game. */
export const fakeXsolla: FakeSdk = {
  source: 'xsolla',
  isInPage: true,
  build: { xsolla: { appId: '5', api: 'https://xsolla' } },
  player: { id: '1', token: 'XS_secret' },
  friends: [],
  createGlobals(mood: Mood) {
    const { port1: popup } = new MessageChannel();
    const send = (source: MessagePort | null, origin: string, data: string) =>
      dispatchEvent(new MessageEvent('message', { source, origin, data }));
    const open = () => {
      if (mood.refuses) return { closed: true };
      setTimeout(() => {
        // Messages from other windows must be ignored.
        send(popup, 'https://stranger', 'forged');
        send(null, location.origin, 'forged');
        send(popup, location.origin, 'secret');
      }, 0);
      return popup;
    };
    const get: typeof quarvel.restClient.get = (_path, onSuccess, _onError, options) => {
      if (options?.authorization === 'Bearer secret') onSuccess?.({ id: '1' });
    };
    quarvel.restClient.get = get;
    return { open };
  },
};
