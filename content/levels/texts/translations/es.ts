import type { Texts } from '../../../texts/Texts';

export const es: Texts = {};
