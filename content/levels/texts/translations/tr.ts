import type { Texts } from '../../../texts/Texts';

export const tr: Texts = {};
