import type { Texts } from '../../../texts/Texts';

export const zh: Texts = {};
