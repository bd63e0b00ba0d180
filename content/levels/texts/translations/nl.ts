import type { Texts } from '../../../texts/Texts';

export const nl: Texts = {};
