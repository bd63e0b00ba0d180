import type { Texts } from '../../../texts/Texts';

export const ko: Texts = {};
