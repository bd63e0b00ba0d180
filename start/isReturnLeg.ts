import { getRequestParameters } from '../framework/core/platform/getRequestParameters';

/**
 * A platform's window for a payment or a login ends on our own page. Such a page hands the result to the game that
 * opened it and starts no game itself.
 */
export function isReturnLeg(): boolean {
  if (!location.href.includes('logged_user_id') || !location.href.includes('mob=true')) return false;
  // A page that nobody waits for is where the player is: he plays on here.
  if (!window.opener && window.parent === window) return false;
  const { custom_args: customArgs = '' } = getRequestParameters();
  if (customArgs.startsWith('payment')) {
    const result = JSON.stringify(customArgs.split('='));
    window.opener?.postMessage(result, '*');
    window.parent.postMessage(result, '*');
    hidePaymentFrame();
    if (window.opener) window.close();
    return true;
  }
  const openerHost = hostOf(window.opener);
  if (window.opener && openerHost === undefined) return false;
  const isOurs = hostOf(window.parent) === location.host;
  if (isOurs) hidePaymentFrame();
  if (openerHost === location.host) window.close();
  return isOurs || openerHost === location.host;
}

/** Nothing for a window of another host, which we may not look into. */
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
    console.log('The payment frame belongs to another page', error);
  }
}
