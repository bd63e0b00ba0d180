import type { Texts } from '../../../texts/Texts';

export const de: Texts = {};
