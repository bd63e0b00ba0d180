import type { Texts } from '../../../texts/Texts';

export const fr: Texts = {};
