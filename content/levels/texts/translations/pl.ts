import type { Texts } from '../../../texts/Texts';

export const pl: Texts = {};
