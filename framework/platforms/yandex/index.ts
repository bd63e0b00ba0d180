import type { Platform } from '../Platform';
import { Yandex } from './Yandex';
import { YandexPayments } from './YandexPayments';

export const platform: Platform = { createSocial: () => new Yandex(), createPayments: () => new YandexPayments() };
