import type { ByMode, Placement, Size } from '../../../engine';
import { addFonts } from '../../../framework/core/styles/addFonts';
import { styleTable } from '../../../framework/core/styles/styles';
import { fonts } from '../../styles/fonts';

addFonts({ QUEST_PROGRESS_TEXT: { ...fonts.DARK_TEXT, size: 60 } });

const center = { align: 'center' as const };
const left = (dx: number) => ({ align: 'left' as const, dx });

/** Layout of a `QuestDetails` panel; each window has its own. */
export interface QuestDetailsOptions {
  size: Size;
  iconScale: number;
  rewardScale: number;
  /** Offsets from the centre: `textX` for title and prize, `raised` upwards for everything. */
  textX?: number;
  raised?: number;
  /** Position of the "Find" button, if the window has one. */
  find?: Placement;
}

export const questIconStyle = styleTable('QuestIcon', {
  roundScale: 1.3,
  square: { width: 300, height: 300 },
  /** `share` is the fraction of the icon that the image may fill. */
  picture: { share: 0.7, maxScale: 1.6, dy: 10 },
  progress: { width: 240, height: 90, y: -28, textShare: 0.9 },
});

export const questDetailsStyle = styleTable('QuestDetails', {
  icon: { x: left(90), y: { ...center, dy: 20 } },
  title: { width: 840, height: 110, dy: 90, margin: 70 },
  prize: { dy: -80 },
});

const wide: QuestDetailsOptions = {
  size: { width: 1850, height: 460 },
  iconScale: 1,
  rewardScale: 0.85,
  find: { x: { align: 'right', dx: -80 }, y: center },
};
/** Upright screens put the button below the text. */
const upright: QuestDetailsOptions = {
  size: { width: 1240, height: 620 },
  iconScale: 1,
  rewardScale: 0.85,
  textX: 140,
  raised: 70,
  find: { x: center, y: { align: 'bottom', dy: 40 } },
};

const wideIcons = { margin: 60, padding: { x: 60, y: 70 } };

export const questsWindowStyle = styleTable('QuestsWindow', {
  size: [
    { width: 1380, height: 1210 },
    { width: 2000, height: 1050 },
    { width: 2000, height: 1050 },
  ] as ByMode<Size>,
  details: [upright, wide, wide] as ByMode<QuestDetailsOptions>,
  detailsPlace: { x: center, y: { align: 'top' as const, dy: -80 } },
  find: { width: 300, height: 110, maxWidth: 380 },
  icons: {
    sideRoom: 50,
    /** Spacing that lets four icons fit on upright screens. */
    spaces: [{ margin: 30, padding: { x: 20, y: 70 } }, wideIcons, wideIcons] as ByMode<typeof wideIcons>,
    place: { x: center, y: { align: 'bottom' as const, dy: 50 } },
  },
});

const wideNews: QuestDetailsOptions = {
  size: { width: 1400, height: 360 },
  iconScale: 0.85,
  rewardScale: 0.85,
  textX: 80,
};
const uprightNews: QuestDetailsOptions = { ...wideNews, size: { width: 1080, height: 380 }, textX: 155 };

export const startQuestWindowStyle = styleTable('StartQuestWindow', {
  margin: 46,
  /** Negative: makes the gap below the button as large as the gap above it. */
  extraHeight: -60,
  details: [uprightNews, wideNews, wideNews] as ByMode<QuestDetailsOptions>,
  badge: { x: { align: 'right' as const, dx: 30 }, y: { align: 'top' as const, dy: 30 } },
  button: { width: 320, height: 115 },
});

export const finishQuestWindowStyle = styleTable('FinishQuestWindow', {
  width: 980,
  height: 740,
  icon: { scale: 0.95, x: center, y: { ...center, dy: 160 } },
  text: { width: 500, place: { x: center, y: { ...center, dy: -5 } } },
  prize: { iconScale: 0.85, place: { x: center, y: { ...center, dy: -100 } } },
  button: { width: 320, height: 115, x: center, y: { align: 'bottom' as const, dy: 50 } },
  animation: { scale: 1.6 },
  person: { scale: 1.3, x: { ...center, dx: -850 }, y: { align: 'bottom' as const, dy: -20 } },
});
