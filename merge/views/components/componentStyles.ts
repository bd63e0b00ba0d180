import { addFonts } from '../../../framework/core/styles/addFonts';
import { COLORS } from '../../../framework/core/styles/COLORS';
import { DECORATORS } from '../../../framework/core/styles/DECORATORS';
import { styleTable } from '../../../framework/core/styles/styles';

const center = { align: 'center' as const };
const white = { color: COLORS.WHITE, stroke: DECORATORS.LIGHT_TEXT_STROKE, shadow: DECORATORS.LIGHT_TEXT_SHADOW };

addFonts({
  COMPONENT_TIMER_TEXT: { size: 28, ...white },
  UPGRADABLE_PROGRESS_TEXT: { size: 30, name: 'default', ...white },
  UPGRADABLE_LEVEL_TEXT: { size: 40, name: 'default', ...white },
});

// Positions are relative to the middle of the unit's image unless said otherwise.

export const pulsingStyle = styleTable('PulsingView', { flickering: { dx: 2, dy: 4 } });

export const bubbleStyle = styleTable('BubbleView', { animation: { dy: 35 }, unit: { moveY: 6, dy: 37 } });

export const chestStyle = styleTable('ChestView', { energyIcon: { x: 24, y: 17, scale: 0.75 } });

export const mineableStyle = styleTable('MineableView', {
  /** Above the lower edge of the image. */
  progress: { width: 84, height: 14, y: 5 },
});

export const generatorStyle = styleTable('GeneratorView', {
  cloud: { x: 84, y: 70, scale: 1.35 },
  guideButton: { x: { align: 'right' as const, dx: 100 }, y: { align: 'top' as const, dy: 120 } },
});

export const upgradableStyle = styleTable('UpgradableView', {
  guideButton: { x: { align: 'right' as const, dx: 100 }, y: { align: 'top' as const, dy: 100 } },
  progress: {
    y: -80,
    width: 180,
    height: 34,
    bar: { width: 174, height: 27, x: 3, y: 5 },
    text: { x: center, y: { ...center, dy: 3 } },
  },
  level: { left: -120, text: { x: { ...center, dx: 1 }, y: { ...center, dy: 1 } }, maxWidth: 40 },
});

export const componentTimerStyle = styleTable('ComponentTimer', {
  timer: { width: 178, height: 34, barMinWidth: 4 },
  icon: { left: -24 },
  /** The clock icon covers the left end of the bar. */
  text: { x: 6, y: 0 },
  animation: { y: 60 },
});

export const workerTimerStyle = styleTable('WorkerComponentTimer', {
  button: { x: -8, y: -45, width: 140, height: 50, padding: { left: 12, right: 12, top: 0, bottom: 0 } },
  coinsButton: { width: 110 },
  adIcon: { scale: 0.6, offsetY: 5, margin: 10 },
});

/** The bar with an instant worker's remaining working time. */
export const instantWorkerStyle = styleTable('InstantWorkerView', { progress: { x: 5, y: 47, width: 80, height: 13 } });

export const miniGameStyle = styleTable('MiniGameView', { animation: { dy: -20 } });

export const unitsShopStyle = styleTable('UnitsShopComponentView', { animation: { dy: -25 } });
