import type { Windows } from '../ui/window/Windows';

/** Registers the windows of games with levels. */
export function registerLevelWindows(_windows: Windows): void {}
