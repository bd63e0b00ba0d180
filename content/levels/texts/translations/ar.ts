import type { Texts } from '../../../texts/Texts';

export const ar: Texts = {};
