import { getRequestParameters } from '../framework/core/platform/getRequestParameters';

/**
 * True when a platform's payment or login window has redirected to this page. It must not start a game, but pass the
 * result to the one that has opened the window: see `endReturnLeg`.
 */
export function isReturnLeg(): boolean {
  if (!location.href.includes('logged_user_id') || !location.href.includes('mob=true')) return false;
  // Without a waiting opener this is the player's only page: start the game in it.
  if (!window.opener && window.parent === window) return false;
  if (readPayment()) return true;
  return isOurs(window.opener) || (!isForeign(window.opener) && isOurs(window.parent));
}

/** Passes the result to the waiting game, and closes this page. Call it once, when `isReturnLeg` is true. */
export function endReturnLeg(): void {
  const payment = readPayment();
  if (payment) {
    const result = JSON.stringify(payment);
    window.opener?.postMessage(result, '*');
    window.parent.postMessage(result, '*');
  }
  if (payment || isOurs(window.parent)) hidePaymentFrame();
  if (payment ? window.opener : isOurs(window.opener)) window.close();
}

/** Returns the result of a payment, which comes as "payment=id=result". */
function readPayment(): string[] | undefined {
  const { custom_args: result = '' } = getRequestParameters();
  return result.startsWith('payment') ? result.split('=') : undefined;
}

const isOurs = (page: Window | null): boolean => hostOf(page) === location.host;
const isForeign = (page: Window | null): boolean => Boolean(page) && hostOf(page) === undefined;

/** Undefined for a window of another origin, whose location the browser hides. */
function hostOf(page: Window | null): string | undefined {
  try {
    return page?.location.host;
  } catch {
    return undefined;
  }
}

function hidePaymentFrame(): void {
  try {
    const frame = document.getElementById('paymentFrame') ?? window.parent.document.getElementById('paymentFrame');
    frame?.replaceChildren();
    frame?.setAttribute('style', 'display: none');
  } catch (error) {
    console.log('Payment result: the parent frame has another origin', error);
  }
}
