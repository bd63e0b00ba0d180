import type { Texts } from '../../../texts/Texts';

export const lv: Texts = {};
