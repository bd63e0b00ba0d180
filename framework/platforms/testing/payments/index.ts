import type { FakePaymentSdk } from './FakePaymentSdk';
import { mailRu, mobileMailRu } from './mailRu';
import { mobage, nk, spMobage } from './openSocial';
import { android, ios } from './phone';
import { draugiem, fotoStrana, instant } from './portals';
import { facebook, mobileOk, ok } from './serverChecked';
import { mobileVk, vk } from './vk';
import { xsolla } from './xsolla';
import { yandex } from './yandex';

/** The payment parts of all SDKs. */
export const paymentSdks: FakePaymentSdk[] = [
  ...[yandex, vk, mobileVk, ok, mobileOk, mailRu, mobileMailRu, facebook, instant, mobage, spMobage, nk],
  ...[fotoStrana, draugiem, xsolla, android, ios],
];
