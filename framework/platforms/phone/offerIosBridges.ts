import { type NativeBridges, nativeBridges } from '../../core/platform/nativeBridges';
import { webkitMessage } from '../../core/platform/webkitMessage';

interface PhoneFacts {
  deviceName?: string;
  deviceVersion?: string;
  advertisingId?: string;
  langCode?: string;
}

/** Gives an iOS app the same bridge objects as Android has, so that callers needn't distinguish them. */
export function offerIosBridges({ deviceName, deviceVersion = '', advertisingId, langCode = '' }: PhoneFacts): void {
  const bridges: NativeBridges = {
    AdverstingPlugin: { getIdfa: () => advertisingId },
    AppActivityPlugin: { getDefaultLanguage: () => langCode },
    LocalPushesPlugin: {
      scheduleNotification(title, message, timeout, code) {
        webkitMessage('localPushes', { action: 'sendPush', title, message, timeout, code });
        return undefined;
      },
      cancelNotification: (code) => void webkitMessage('localPushes', { action: 'cancelPush', code }),
    },
    MessagesPlugin: {
      sendMessageAllVariants: (invitation) =>
        webkitMessage('messages', { ...JSON.parse(invitation), action: 'sendMessageAllVariants' }),
    },
  };
  if (deviceName)
    bridges.DeviceInfoPlugin = { getDeviceName: () => deviceName, getAndroidVersion: () => deviceVersion };
  Object.assign(nativeBridges, bridges);
}
