/*
 * Builds a row or column of buttons and switches between the contents that belong to them. A click
 * leads to `activateTab`, which closes the other tabs before it opens the chosen one. Contents may
 * be given ready or generated on first opening, and are then kept and only hidden. They aren't
 * added to this node, so whoever creates them must place them. No tab is open until `activateTab`
 * is called.
 */
import { type ByMode, type Coordinate, type Node, type Placement, Sprite } from '../../../engine';
import { COLORS } from '../../core/styles/COLORS';
import { FONTS } from '../../core/styles/FONTS';
import type { FontStyle } from '../../core/styles/FontStyle';
import { styleTable } from '../../core/styles/styles';
import { Button } from '../buttons/Button';
import { type Direction, HORIZONTAL } from '../layout/arrangeWithMargins';
import { Layout } from '../layout/Layout';
import { applyInteractiveScale } from '../pointer/applyInteractiveScale';
import type { PointerTarget } from '../pointer/PointerTarget';
import type { Scale9Kind } from '../sprites/getScale9Insets';
import { generateOnlyText } from '../text/generateOnlyText';
import { getLocalizedText } from '../text/getLocalizedText';
import { AttentionMark } from './AttentionMark';

export const tabsStyle = styleTable('Tabs', {
  margin: 0,
  direction: HORIZONTAL as Direction,
  /** Size of the buttons, and position of the content on them. */
  buttons: { x: { align: 'center' } as Coordinate, y: { align: 'center' } as Coordinate, width: 200, height: 90 },
  attention: { x: 0, y: 0 } as Placement,
});

/** The content of a tab, with optional callbacks for its selection. */
export interface TabContent extends Node {
  /**
   * Gets the parameter of `activateTab`, which is undefined after a click on the button.
   */
  onSelectTab?(parameter?: unknown): void;
  onUnSelectTab?(): void;
}

export interface Tab {
  text?: string;
  font?: FontStyle;
  icon?: string;
  scale?: number;
  mirrorX?: boolean;
  /** Creates and places the content when the tab is first opened. */
  generator?: () => TabContent;
  content?: TabContent;
  updateTitle?: () => void;
}

export interface TabsOptions {
  direction?: Direction;
  margin?: number;
  attention?: ByMode<Placement>;
  width?: number;
  height?: number;
  scale9Rect?: Scale9Kind;
}

interface TabButton {
  button: Button;
  tab: Tab;
  label: Node;
  /**
   * The button's z-order while it isn't selected.
   */
  zOrder: number;
  mark?: Node;
}

/** Buttons with one selected at a time, each with its own content. */
export class Tabs extends Layout {
  private readonly buttons: Map<string, TabButton>;
  private selectedId?: string;

  constructor(
    tabs: Record<string, Tab>,
    private readonly tabsOptions: TabsOptions = {},
  ) {
    const { direction = tabsStyle.direction, margin = tabsStyle.margin } = tabsOptions;
    const buttons = new Map<string, TabButton>();
    // `Object.entries` lists whole-number keys first, in ascending order, so such ids precede
    // named ones however the record was written.
    for (const [id, tab] of Object.entries(tabs)) {
      // `this` can't be used before `super`, but the function only reads it when a click comes,
      // long after construction.
      const onClicked = () => this.activateTab(id);
      // The buttons get -1, -2, -3 and so on, so that where they overlap an earlier one covers a
      // later one. The selected one is raised to 1.
      const entry = createTabButton(tab, { zOrder: -1 - buttons.size, onClicked, options: tabsOptions });
      buttons.set(id, entry);
    }
    // Starts without children, because each button is added below with its own z-order. `reshape`
    // then arranges them.
    super([], { direction, margin });
    this.buttons = buttons;
    for (const { button, zOrder } of buttons.values()) this.addChild(button, zOrder);
    this.reshape();
    // Sets only the look of unselected buttons; contents given in advance aren't touched yet.
    for (const entry of buttons.values()) this.select(entry, false);
  }

  /** Opens a tab and passes a parameter to its content. */
  activateTab(id: string | number, parameter?: unknown): void {
    // Keys of a record are strings, so the number 3 must become "3" to be found.
    const key = String(id);
    const entry = this.buttons.get(key);
    // Unknown ids are ignored, and so is the open tab: a new parameter doesn't reach its content.
    if (!entry || key === this.selectedId) return;
    // Closes all others, not just the last one, so that ready contents are hidden at the first
    // opening. Their `onUnSelectTab` may therefore run without an earlier `onSelectTab`.
    for (const other of this.buttons.values()) if (other !== entry) this.close(other);
    // Set between closing and opening: `getActive` returns the old id in `onUnSelectTab` and the
    // new one in `onSelectTab`.
    this.selectedId = key;
    this.open(entry, parameter);
  }
  getActive(): string | undefined {
    return this.selectedId;
  }
  listIds(): string[] {
    return [...this.buttons.keys()];
  }

  /** Shows or hides the attention mark of a tab. */
  setAttention(id: string | number, isOn: boolean): void {
    const entry = this.buttons.get(String(id));
    if (!entry) return;
    // An old mark is removed in either case, so repeated calls don't pile up marks.
    entry.mark?.removeFromParent();
    entry.mark = undefined;
    if (!isOn) return;
    entry.mark = new AttentionMark();
    entry.mark.setPositionRound(this.tabsOptions.attention ?? tabsStyle.attention);
    entry.button.addChild(entry.mark);
  }

  private open(entry: TabButton, parameter: unknown): void {
    const { tab } = entry;
    this.select(entry, true);
    tab.updateTitle?.();
    // The generator runs only while there is no content, so its result is reused at later
    // openings.
    tab.content ??= tab.generator?.();
    if (!tab.content) return;
    tab.content.visible = true;
    tab.content.onSelectTab?.(parameter);
  }

  private close(entry: TabButton): void {
    const { content } = entry.tab;
    this.select(entry, false);
    if (!content) return;
    content.visible = false;
    content.stopAllActions();
    content.onUnSelectTab?.();
  }

  private select({ button, tab, label, zOrder }: TabButton, isSelected: boolean): void {
    const target: PointerTarget = button;
    // The open tab's button is disabled, so it can't be clicked again.
    if (isSelected) button.disable();
    else button.enable();
    button.zOrder = isSelected ? 1 : zOrder;
    target.selected = isSelected;
    target.selectedScale = 1.03;
    // Comes after the selected state and scale are set on the target, as it works from that
    // object.
    applyInteractiveScale(target);
    // Icons are dimmed to about half their opacity, while captions change colour instead.
    if (tab.icon) label.opacity = isSelected ? 255 : 127;
    else label.color = (isSelected ? COLORS.TAB_TEXT_COLOR : COLORS.DISABLED_TAB_TEXT_COLOR).hex;
  }
}

function createTabButton(
  tab: Tab,
  { zOrder, onClicked, options }: { zOrder: number; onClicked: () => void; options: TabsOptions },
): TabButton {
  const { width = tabsStyle.buttons.width, height = tabsStyle.buttons.height, direction } = options;
  // A selected tab is a disabled button, hence the "on" picture for `button_off_png`.
  const button = new Button({
    width,
    height,
    button_png: '@main#frame#shop_tab_off',
    button_on_png: '@main#frame#shop_tab_off',
    button_off_png: '@main#frame#shop_tab_on',
    scale9Rect: options.scale9Rect,
    mirrorX: tab.mirrorX,
    click_effect: '@main#url#tab_click_effect',
    useInteractiveScale: true,
    onClicked,
  });
  // An icon takes precedence: the text of a tab that has both isn't shown.
  const label = tab.icon ? createIcon(tab.icon, tab.scale) : createCaption(tab, { width, height, direction });
  label.setPositionRound(tabsStyle.buttons.x, tabsStyle.buttons.y);
  button.addChild(label);
  return { button, tab, label, zOrder };
}

function createIcon(icon: string, scale = 1): Node {
  const sprite = new Sprite(icon);
  sprite.setScale(scale);
  return sprite;
}

/** Tabs in a column are narrow, so their captions are vertical. */
function createCaption(
  { text, font = FONTS.TABS_TEXT! }: Tab,
  { width, height, direction }: { width: number; height: number; direction?: Direction },
): Node {
  const isRow = direction === HORIZONTAL;
  const string = getLocalizedText(text);
  // Spreading splits by code points, so a character made of a surrogate pair stays whole. "TAB"
  // becomes three lines of one letter.
  const label = generateOnlyText(isRow ? string : [...string].join('\n'), font);
  label.setHorizontalAlignment('center');
  // Leaves a tenth of the button free: a button of 200 by 90 gives the caption 180 by 81.
  label.fitTo(width * 0.9, height * 0.9);
  return label;
}
