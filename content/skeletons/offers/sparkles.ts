import { effect } from '../effects/compose';
import { twinkles } from '../effects/shine';
import type { Figure } from '../rig/figure';

/** Sparkles on products that are sold for money. */
export const sparkles = (): Figure => effect([300, 250], 3, [twinkles('-62,36 58,64 6,-30 74,-38 -38,-52', 3)]);
