import type { StylePatch } from '../../framework/core/styles/styles';
import type { bandButtonStyle } from '../../framework/ui/buttons/BandButton';
import type { shadowViewStyle } from '../../framework/ui/window/ShadowView';
import type { WindowStyle } from '../../framework/ui/window/windowStyle';
import { decorators, sceneDecorations } from './decorators';
import { fonts } from './fonts';
import { persons } from './persons';

const windows: StylePatch<WindowStyle> = {
  Border: { x: 60, y: 110 },
  titleCloseButtonMargin: 46,
  Title: {
    offsetY: -10,
    bg: {
      image: '@windows#frame#window_title_background',
      zIndex: 1,
      x: { align: 'center' },
      y: { align: 'top' },
      adjustToText: { width: 120, height: -25, offset: { x: 0, y: -8 } },
    },
  },
  CloseButton: { offsetX: 30, offsetY: 30 },
  HelpButton: { x: { align: 'left', dx: 55 }, y: { align: 'top', dy: -55 } },
  BottomButton: { bottomPadding: 80, padding: { x: 0 } },
  ShareCheckBox: { offsetBottom: 12, offsetTop: 0 },
  Background: { paddingX: 30, paddingY: 20 },
  bgOffset: { x: 0, y: -50 },
};

const bandAt = (dx: number) => ({ x: { align: 'right' as const, dx }, y: { align: 'top' as const, dy: 10 } });
const bandButton: StylePatch<typeof bandButtonStyle> = {
  width: 120,
  height: 266,
  // Upright screens: leaves space for the menu bar.
  position: [bandAt(-5), bandAt(-40), bandAt(-40)],
};
/** Behind the buttons of simple windows. */
const panel = { image: '@mergeui#frame#details_background', x: 26, y: 28 };
const shadow: StylePatch<typeof shadowViewStyle> = { opacity: 150 };

/**
 * Overrides for the style tables of framework components, by table name. An entry without a matching table has no
 * effect.
 */
export const tables: Record<string, object> = {
  SIZES: { SCENE_MAX_WIDTH: 3900, HORIZONTAL_MODE_WIDTH: 2000 },
  UseGoldButton: { ruby: '@reward_icons#frame#gold_small_png', margin: 10 },
  Decorators: decorators,
  SceneDecors: sceneDecorations,
  Window: windows,
  WindowSizes: {
    // Wide screens show every window at its full size.
    frame: [
      { width: 880, height: 1500 },
      { width: 0, height: 0 },
      { width: 0, height: 0 },
    ],
    contentWidth: [760, 1000, 1000],
    menuBar: [240, 110, 110],
    menuBarClocks: [240, 225, 225],
  },
  DailyTasksWindow: { topTimer: true },
  DailyTaskView: { finishOpacity: 140 },
  ShadowView: shadow,
  BandButton: bandButton,
  Tabs: {
    buttons: { width: 135, height: 240 },
    attention: { x: { align: 'left', dx: -30 }, y: { align: 'top', dy: -15 } },
    margin: 6,
    direction: 2,
  },
  LoadingScene: {
    bar: { y: 120, width: 1000, height: 41, padding: 100 },
    message: { y: 50 },
    showMessageOnRewrite: true,
  },
  TransitionAnimation: { loading: false },
  RewardWindow: { list: { padding: { y: 80 } } },

  DialogueView: {
    height: [350, 250, 250],
    widthPadding: 8,
    text: {
      padding: { fromWallX: 110, x: 110, y: 56 },
      arrow: { img: '@dialogues#frame#arrow_png', y: { align: 'top', dy: 52 }, offsetX: 'relative' },
    },
    font: { ...fonts.FORCE_MESSAGE_TEXT, size: 58 },
    persons,
  },
  StoryTeller: { animation: 'dialogue_smile' },
  DialoguePersonView: { mobileScale: 1 },
  DialoguePersonTitleView: { text: { padding: { x: 30, y: 1 }, offset: { y: -1 } } },
  MinimalDialogue: {
    verticalHeight: 370,
    maxWidth: 1500,
    person: { offsetX: -80 },
    text: {
      // Upright screens: leaves space beside the bubble for the tutorial.
      padding: { fromWallX: [60, 100, 100], verticalX: 20, x: 90, y: 80 },
      bg: { offsetX: 5, offsetY: -4, padding: { x: 40, y: 28 } },
    },
  },

  MenuBar: { margin: 44, smallMargin: 14, sideMargin: [14, 30, 60], top: 30, rowMargin: 86 },
  MenuBarItem: {
    background: { width: 240, height: 80, minWidth: 236 },
    // On upright screens the clock has its own space between the rows.
    timer: { y: [-43, -26, -26], scales: [1.6, 1.2, 1.2] },
  },
  SceneControlButtonsView: { right: [16, 30, 60], top: 14, scale: [0.72, 0.85, 1] },
  SideBarSlot: { padding: { top: [390, 350, 330], x: 24 }, margin: 50, scale: [0.62, 0.8, 0.9] },
  SideBarIconView: {
    lock: { x: { align: 'right', dx: 4 }, y: { align: 'bottom', dy: 39 } },
    mark: { x: { align: 'right', dx: 8 }, y: { align: 'top', dy: 4 } },
    // Reaches almost to the edge of the screen: long names such as "Bibliothèque" stay readable.
    caption: { maxWidth: 240 },
  },

  // The bubble's lower edge is thick.
  Tooltip: { content: { padding: 34, offset: { y: 5 } }, rewards: { extraHeight: 136 } },

  LargeTileButton: { width: 230, height: 90 },
  SmallTileButton: { width: 150, height: 60 },
  LanguagesWindow: { bg: panel },
  SettingsWindow: { padding: { x: 0, top: 0 }, bg: { ...panel, x: 40, y: 40 } },
  TileBadge: { fraction: 0.62, scale: 1.35 },
  CoinsProductLargeTile: { button: { width: 370, height: 120 }, badge: { x: { dx: -15 } } },
  SubscriptionButtons: { caption: { width: 560 } },
  LivesProductTile: {
    isSmall: false,
    width: 460,
    height: 747,
    icon: { y: 560 },
    title: { y: 385 },
    stripe: { image: 'tile_best_stripe_png', width: 470, height: 110, iconScale: 0.9 },
    plain: { height: 620, icon: { y: 425, scale: 1.3 }, title: { y: 235 } },
    description: { y: 250, width: 400, height: 150 },
    button: { y: 110, width: 320, height: 105 },
    attention: { x: 170, y: 165 },
    badge: { x: { align: 'left', dx: 6 }, y: { align: 'top', dy: -6 } },
  },
  Row: {
    width: 760,
    height: 82,
    place: { x: 50 },
    avatar: { x: 135, scale: 0.5 },
    name: { x: 290, width: 210 },
    prize: { x: 475 },
    amount: { x: 650, width: 180, icon: { x: 38 }, text: { x: 116, width: 100 } },
  },
  TableView: { height: 680, margin: -2 },
};
