import type { ByMode } from '../../../engine';
import { addFonts } from '../../../framework/core/styles/addFonts';
import { styleTable } from '../../../framework/core/styles/styles';
import { fonts } from '../../styles/fonts';
import type { HeroDetailsShape } from './HeroDetails';

addFonts({
  LIBRARY_UNIT_NAME: { ...fonts.DARK_TEXT, size: 46 },
  LIBRARY_UNIT_LEVEL: { ...fonts.DARK_TEXT, size: 46 },
});

const lyingHero: HeroDetailsShape = { iconScale: 1 };
/** At this scale, three columns of long names and three rows just fit. */
const uprightHero: HeroDetailsShape = { iconScale: 0.85, columns: 3 };

export const libraryStyle = styleTable('UnitsLibraryWindow', {
  /** Size of the window's content; `sides` is the free space left and right of it. */
  lying: { width: 2000, height: 1050, sides: 190, iconScale: 1, padding: { x: 60, y: 34 } },
  upright: { width: 880, height: 1800, sides: 0, iconScale: 0.85, padding: { x: 26, y: 34 } },
  tabs: { width: 135, height: 154, overlap: 18 },
  uprightTabs: {
    width: 135,
    height: 150,
    overlap: 18,
    attention: { x: { align: 'right' as const, dx: 12 }, y: { align: 'top' as const, dy: -30 } },
  },
  panel: { margin: 60, padding: { x: 12, top: 70, bottom: 18 }, header: { height: 84, x: 45, dy: 42 } },
  /** Long names are wider than their icons and need the space between them. */
  grid: { margins: [58, 50, 50] as ByMode<number>, rowMargin: 8 },
  unknown: { fraction: 0.85 },
  heroes: {
    height: 342,
    margin: 30,
    visibleBox: { left: 0.96, right: 0.96 },
    gap: 14,
    /** Families with few stages are enlarged up to this scale. */
    largestScale: 1.7,
    details: [uprightHero, lyingHero, lyingHero] as ByMode<HeroDetailsShape>,
  },
  hero: { y: 12, selectedY: 30, opacity: 140, greyOpacity: 120, attention: { x: 100, y: 130 } },
  unselectedColor: 0xa0a0a0,
});
