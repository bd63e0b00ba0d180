import type { Texts } from '../../../texts/Texts';

export const ja: Texts = {};
