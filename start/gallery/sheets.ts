import { buttons } from './buttons';
import type { Sheet } from './Sheet';

export const sheets: Record<string, Sheet> = { buttons };
