import type { Texts } from '../../../texts/Texts';

export const pt: Texts = {};
