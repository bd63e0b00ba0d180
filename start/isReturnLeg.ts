import { getRequestParameters } from '../framework/core/platform/getRequestParameters';

/**
 * Returns true when a platform's payment or login window has redirected to this page. The page has then passed the
 * result to the game that opened the window, and must not start a game itself.
 */
export function isReturnLeg(): boolean {
  if (!location.href.includes('logged_user_id') || !location.href.includes('mob=true')) return false;
  // Without a waiting opener this is the player's only page: start the game in it.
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
