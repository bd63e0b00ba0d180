import type { Texts } from '../../../texts/Texts';

export const it: Texts = {};
