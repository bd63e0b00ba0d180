import type { Placement } from '../../engine';
import type { Decor } from '../../framework/ui/skins/SceneDecors';
import type { Decorator } from '../../framework/ui/window/Decors';

type Side = 'left' | 'center' | 'right';

/** Returns a position relative to an edge of a window's frame. */
const at = (side: Side, dx: number, edge: 'top' | 'bottom', dy: number): Placement => ({
  x: { align: side, dx },
  y: { align: edge, dy },
});
const image = (name: string) => `@halloween#frame#${name}`;
const json = (name: string) => `@halloween#json#halloween_${name}_json`;

/** Decorations of windows during an event. Its skin selects them for each window. */
export const decorators: Record<string, Decorator> = {
  web_top: { image: image('web_top'), position: at('left', 22, 'top', -22) },
  web_bottom: { image: image('web_bottom'), position: at('right', -22, 'bottom', 34) },
  pumpkin_animation: { json: json('jack'), position: at('left', -46, 'bottom', -30), zOrder: 3 },
  forest: { image: image('forest'), position: at('center', 0, 'bottom', 30) },
  roots_top_left: { image: image('roots_left'), position: at('left', -34, 'top', 26), scale: 0.64 },
  roots_top_right: { image: image('roots_right'), position: at('right', 34, 'top', 26), scale: 0.64 },
  owls_animation: { json: json('owls'), position: at('left', 20, 'top', 84) },
  pumpkins: { image: image('pumpkins'), position: at('left', -50, 'bottom', -34), zOrder: 3 },
  candle_animation: { json: json('candle'), position: at('right', 20, 'bottom', -30), zOrder: 3 },
  xmas_window_1: { image: '@xmas#frame#branch_left', position: at('left', -34, 'top', 34) },
  xmas_window_2: { image: '@xmas#frame#branch_right', position: at('right', 34, 'top', 34) },
};

const snow: Decor = { image: '@xmas#frame#snow_png', ...at('right', -14, 'top', 14), scale: 0.8 };
const egg: Decor = { image: '@easter#frame#egg', ...at('right', 8, 'top', 14), scale: 0.7 };

/** Decorations of counters, buttons and tournament windows during an event. */
export const sceneDecorations: Record<string, readonly Decor[]> = {
  menuBarItemXmas: [snow],
  sceneControlButtonXmas: [{ ...snow, ...at('center', 0, 'top', 4), scale: 0.7 }],
  missionWindowValentines: [{ image: '@valentines#frame#hearts', ...at('right', 20, 'top', 10) }],
  menuBarItemEaster: [egg],
  sceneControlButtonEaster: [egg],
  missionWindowEaster: [{ image: '@easter#frame#eggs', ...at('right', 10, 'top', 10) }],
};
