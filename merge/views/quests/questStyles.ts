import type { ByMode, Placement, Size } from '../../../engine';
import { addFonts } from '../../../framework/core/styles/addFonts';
import { styleTable } from '../../../framework/core/styles/styles';
import { fonts } from '../../styles/fonts';

addFonts({ QUEST_PROGRESS_TEXT: { ...fonts.DARK_TEXT, size: 60 } });

const center = { align: 'center' as const };

/** Layout of a `QuestDetails` panel; each window has its own. */
export interface QuestDetailsOptions {
  size: Size;
  iconX: number;
  iconScale?: number;
  /** Offsets from the centre: `textX` for title and prize, `raised` upwards for everything. */
  textX: number;
  raised?: number;
  title: Size;
  /** Position of the "Find" button, if the window has one. */
  find?: Placement;
}

export const questIconStyle = styleTable('QuestIcon', {
  roundScale: 1.3,
  square: { width: 300, height: 300 },
  /** The image may fill this fraction of the icon. */
  image: { fraction: 0.7, maxScale: 1.6, dy: 10 },
  progress: { width: 240, height: 90, y: -28, textFraction: 0.9 },
});

export const questDetailsStyle = styleTable('QuestDetails', {
  icon: { dy: 20 },
  title: { dy: 70 },
  prize: { dy: -65, margins: [10, 30, 30] as ByMode<number>, iconScales: [0.62, 0.85, 0.85] as ByMode<number> },
});

const wide: QuestDetailsOptions = {
  size: { width: 1850, height: 460 },
  iconX: 90,
  textX: 0,
  title: { width: 840, height: 110 },
  find: { x: { align: 'right', dx: -80 }, y: center },
};
/** Upright screens put the button below the text. */
const upright: QuestDetailsOptions = {
  size: { width: 790, height: 500 },
  iconX: 24,
  iconScale: 0.88,
  textX: 130,
  raised: 70,
  title: { width: 470, height: 130 },
  find: { x: { align: 'center', dx: 130 }, y: { align: 'bottom', dy: 35 } },
};

interface IconSpaces {
  columns: number;
  scale: number;
  margin: { x: number; y: number };
}
const wideIcons: IconSpaces = { columns: 20, scale: 1, margin: { x: 60, y: 0 } };

export const questsWindowStyle = styleTable('QuestsWindow', {
  widths: [880, 2000, 2000] as ByMode<number>,
  details: [upright, wide, wide] as ByMode<QuestDetailsOptions>,
  icons: [{ columns: 3, scale: 0.85, margin: { x: 10, y: 80 } }, wideIcons, wideIcons] as ByMode<IconSpaces>,
  /** Gaps above the details, between them and the icons, and below the icons. */
  gaps: { top: 80, middle: 40, bottom: 50 },
});

const wideNews: QuestDetailsOptions = {
  size: { width: 1400, height: 360 },
  iconX: 90,
  textX: 80,
  title: { width: 840, height: 110 },
};
const uprightNews: QuestDetailsOptions = { ...upright, size: { width: 760, height: 360 }, raised: 0 };

export const startQuestWindowStyle = styleTable('StartQuestWindow', {
  margin: 46,
  /** Negative: makes the gap below the button as large as the gap above it. */
  extraHeight: -60,
  details: [uprightNews, wideNews, wideNews] as ByMode<QuestDetailsOptions>,
  badge: { x: { align: 'right' as const, dx: 30 }, y: { align: 'top' as const, dy: 52 } },
});

export const finishQuestWindowStyle = styleTable('FinishQuestWindow', {
  widths: [860, 980, 980] as ByMode<number>,
  height: 740,
  icon: { scale: 0.95, x: center, y: { ...center, dy: 160 } },
  text: { width: 500, place: { x: center, y: { ...center, dy: -5 } } },
  prize: { iconScale: 0.85, place: { x: center, y: { ...center, dy: -100 } } },
  button: { x: center, y: { align: 'bottom' as const, dy: 50 } },
  animation: { scale: 1.6 },
  person: { scale: 1.3, x: { ...center, dx: -850 }, y: { align: 'bottom' as const, dy: -20 } },
});
