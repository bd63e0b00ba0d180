import { palette } from '../draw/palette';
import type { Picture } from '../source';
import { sign } from './controls';
import { picture } from './picture';

/** A white icon on a green switch of the settings, 92 units large. It is pale and crossed out while the setting is off. */
export const settingIcon = (key: string, draw: () => string, { isOff }: { isOff: boolean }): Picture =>
  picture(key, 92, 92, () =>
    isOff
      ? `<g opacity="0.7">${draw()}</g>` +
        sign('M18 18L74 74', 19, { color: palette.greenEdge, drop: 0 }) +
        sign('M18 18L74 74', 11, { color: '#ff5a4f', drop: 0 })
      : draw(),
  );
