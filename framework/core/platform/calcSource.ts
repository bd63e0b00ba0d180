import { quarvel } from '../../quarvel';
import { device } from './device';
import { isLocalhost } from './isLocalhost';

/** Returns the name of the platform that the player came from, a key of `sources`. */
export function calcSource(): string {
  const { source, isNative, sections, xsollaProjectId, hostMarks } = quarvel.config;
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
  if (sections?.mm && has(`app_id=${sections.mm.appId}`)) return has('view=app_mobile') ? 'mobile_mm' : 'web_mm';
  if (has('source=spmobage')) return 'sp_mbga';
  if (has(hostMarks.mbga)) return 'mbga';
  if (xsollaProjectId && !isLocalhost() && (has('Xsolla') || window.top === window)) return 'xsolla';
  return has('yandex') ? 'yandex' : 'facebook';
}
