import type { ByMode, Placement, Size } from '../../../engine';
import { addFonts } from '../../../framework/core/styles/addFonts';
import { styleTable } from '../../../framework/core/styles/styles';
import { fonts } from '../../styles/fonts';

addFonts({ QUEST_PROGRESS_TEXT: { ...fonts.DARK_TEXT, size: 60 } });

const center = { align: 'center' as const };
const left = (dx: number) => ({ align: 'left' as const, dx });

/** How the panel of a quest differs from place to place. */
export interface QuestDetailsOptions {
  size: Size;
  iconScale: number;
  rewardScale: number;
  /** How far title and prize stand beside the middle, and everything above it. */
  textX?: number;
  raised?: number;
  /** Where the button that leads to the quest stands, if there is one. */
  find?: Placement;
}

export const questIconStyle = styleTable('QuestIcon', {
  roundScale: 1.3,
  square: { width: 300, height: 300 },
  /** The picture fills this share of the icon. */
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
/** On an upright screen the button stands below the rest. */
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
    /** Four stand side by side on an upright screen. */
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
  /** Taken off below the button, which stands as far from the panel as from the frame. */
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
