import type { Platform } from '../Platform';
import { Yandex } from './Yandex';

export const platform: Platform = { createSocial: () => new Yandex() };
