import type { Picture } from '../source';
import { sign } from './controls';
import { picture } from './picture';

/** An icon on a switch of the settings, 92 units large. It is pale and crossed out while the setting is off. */
export const settingIcon = (key: string, draw: () => string, { isOff }: { isOff: boolean }): Picture =>
  picture(key, 92, 92, () =>
    isOff
      ? `<g opacity="0.6">${draw()}</g>${sign('M18 18L74 74', 11, { color: '#e0453f', shade: '#ffffff', drop: 0 })}`
      : draw(),
  );
