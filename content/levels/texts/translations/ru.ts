import type { Texts } from '../../../texts/Texts';

export const ru: Texts = {};
