import type { Build } from '../config/Config';
import { device } from './device';
import { isLocalhost } from './isLocalhost';

/**
 * Finds the platform that the player came from, a key of `sources`. `config.source` has the result: call this function
 * only before the configuration exists.
 */
export function calcSource({ source, isNative, hostMarks = {}, platforms, settings }: Build): string {
  if (source) return source;
  if (isNative && device.isAndroid) return 'android';
  if (isNative && device.isIos) return 'ios';
  const address = globalThis.location?.href ?? '';
  const has = (text: string | undefined) => Boolean(text) && address.includes(text!);
  if (has('dr_auth_code')) return 'draugiem';
  if (has('logged_user_id')) return has('mob=true') ? 'mobile_ok' : 'web_ok';
  if (has(hostMarks.vk)) return has('vkmobile=true') ? 'mobile_vk' : 'web_vk';
  if (has(hostMarks.nk)) return 'nk';
  if (has(hostMarks.fotostrana)) return 'fotostrana';
  const { appId, stand } = platforms?.mm ?? {};
  if ([appId, stand?.appId].some((id) => id && has(`app_id=${id}`)))
    return has('view=app_mobile') ? 'mobile_mm' : 'web_mm';
  if (has('source=spmobage')) return 'sp_mbga';
  if (has(hostMarks.mbga)) return 'mbga';
  if (settings?.xsollaProjectId && !isLocalhost() && (has('Xsolla') || window.top === window)) return 'xsolla';
  return has('yandex') ? 'yandex' : 'facebook';
}
