import { quarvel } from '../../../quarvel';
import { XsollaPayments } from '../../xsolla/XsollaPayments';
import type { FakePaymentSdk } from './FakePaymentSdk';

const PAY_STATION = 'https://pay';

/** The pay station sends messages to the page. Any other frame could do that too. */
export const xsolla: FakePaymentSdk = {
  source: 'xsolla',
  price: '$ 2.99',
  start(world) {
    quarvel.config.sections = { xsolla: { payments: PAY_STATION } };
    Object.assign(quarvel.social, { isLoggedIn: () => true });
    // The address of the pay station contains the token.
    const get = () => {
      if (world.isBroken) throw new Error('SDK');
      setTimeout(() => openFrame());
      return 'secret';
    };
    Object.defineProperty(quarvel.social, 'accessToken', { get, configurable: true });
    const openFrame = () => {
      const frame = [...document.querySelectorAll('iframe')].at(-1)!;
      const send = (origin: string, source: Window | null, status: string) =>
        dispatchEvent(
          new MessageEvent('message', { origin, source, data: JSON.stringify({ data: { paymentInfo: { status } } }) }),
        );
      world.openDialog(new URL(frame.src).searchParams.get('sku')!, (outcome, order) => {
        world.finish(order?.id);
        if (outcome === 'paid') send(PAY_STATION, frame.contentWindow, 'done');
        else {
          send('https://stranger', frame.contentWindow, 'done');
          send(PAY_STATION, window, 'done');
          dispatchEvent(new MessageEvent('message', { data: 'no JSON' }));
          frame.parentElement!.click();
        }
      });
    };
    return new XsollaPayments();
  },
};
