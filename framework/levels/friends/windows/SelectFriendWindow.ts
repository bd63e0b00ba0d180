import { listenMouse, Node, Sprite } from '../../../../engine';
import { read } from '../../../core/read';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { CountDown } from '../../../core/time/CountDown';
import { parseInterval } from '../../../core/time/parseInterval';
import { DataLoader } from '../../../data/DataLoader';
import { DataLoaderTypes } from '../../../data/DataLoaderTypes';
import { levels } from '../../../levelsNamespace';
import { quarvel } from '../../../quarvel';
import type { Friend } from '../../../social/FriendsCache';
import { Button } from '../../../ui/buttons/Button';
import { CheckBox, checkBoxStyle } from '../../../ui/buttons/CheckBox';
import { convertToGrayScale } from '../../../ui/effects/convertToGrayScale';
import { TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { GridLayout } from '../../../ui/layout/GridLayout';
import { Layout } from '../../../ui/layout/Layout';
import { onClick } from '../../../ui/pointer/onClick';
import { targetContainPoint } from '../../../ui/pointer/targetContainPoint';
import { throttles } from '../../../ui/pointer/throttles';
import { ScrollView } from '../../../ui/scroll/ScrollView';
import { createPlate } from '../../../ui/sprites/createPlate';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';
import type { LabelTTF } from '../../../ui/text/LabelTTF';
import { Avatar } from '../../../ui/widgets/Avatar';
import { CountDownView } from '../../../ui/widgets/CountDownView';
import { Window } from '../../../ui/window/Window';
import { cutName } from '../../../windows/table/cutName';
import { createInvitation } from '../views/createInvitation';

export const selectFriendWindowStyle = styleTable('SelectFriendWindow', {
  cell: { width: 205, height: 200 },
  margin: 10,
  avatar: { scale: 0.85 },
  /** Opacity of friends who can't be asked yet. */
  askedOpacity: 120,
  askedBoxOpacity: 150,
  /** Scale of the check box while the pointer is on its cell. */
  hoverScale: 1.1,
  /** Image behind each cell, with its colour under the pointer. */
  background: undefined as string | undefined,
  hoverColor: 0xfff0c2,
  listHeight: 620,
  bottom: { margin: 30, count: 110, button: { width: 230, height: 100 } },
});

/** Storage keys of the last requests' times, by what the player can ask for. */
const records = { askLives: 'ASKED_LIVES', askStars: 'ASKED_STARS' } as const;

/** Letters of a name that fit into a cell. */
const LONGEST_NAME = 12;

const readTimes = read.table(read.time);

/** Place of the check box, as fractions of the cell. */
const BOX = { x: 0.84, y: 0.4 };

interface Cell {
  id: string;
  box: CheckBox;
}

/**
 * Lets the player choose friends to ask. After the window has closed, `onSend` gets their ids, and a function to call
 * when the platform has asked them: they can be asked again after a day.
 */
export class SelectFriendWindow extends Window {
  static readonly MAX_ROWS_AMOUNT = 10;
  static readonly IN_ROW = 3;

  private readonly period = parseInterval(quarvel.config.debugMode ? '300 seconds' : '1 day');
  private readonly asked: Record<string, number>;
  /** Friends who can be asked now, and those who are chosen, in the order of their choice. */
  private cells: Cell[] = [];
  private selected: Cell[] = [];
  private amount?: LabelTTF;
  private button?: Button;
  private all?: CheckBox;

  constructor(
    private readonly type: keyof typeof records,
    private readonly onSend: (ids: string[], confirm: () => void) => void,
  ) {
    super();
    const times = Object.entries(readTimes(DataLoader.load(DataLoaderTypes[records[type]])) ?? {});
    this.asked = Object.fromEntries(times.filter(([, time]) => Date.now() - time < this.period));
  }

  /** The cells' background can come from this bundle. */
  protected override listBundles(): string[] {
    return ['select_friend_window'];
  }

  protected override onWindowLoaded(): void {
    const lists = [quarvel.friends, quarvel.invitalbleFriends];
    const key = `messages:SelectFriendWindow.${this.type}`;
    super.onWindowLoaded({
      name: `selectfriendwindow${this.type}`,
      title: `${key}.title`,
      content: () => {
        const candidates = lists.flatMap((list) => list.listFriends());
        return candidates.length
          ? this.createChoice(candidates)
          : createInvitation(`${key}.noFriendsText`, () => this.close());
      },
    });
    // The friends of a player who has just signed in arrive while the window is open.
    const update = this.createListener(() => {
      if (!this.all) this.rebuild();
    });
    for (const list of lists) list.addFriendsUpdatedListener(update);
  }

  private createChoice(friends: readonly Friend[]): Node {
    const { cell, margin, listHeight, bottom } = selectFriendWindowStyle;
    const { IN_ROW, MAX_ROWS_AMOUNT } = SelectFriendWindow;
    const rank = ({ id }: Friend) => (id in this.asked ? 2 : 0) + (levels.friendSorter.canUse(id) ? 0 : 1);
    const shown = [...friends].sort((a, b) => rank(a) - rank(b)).slice(0, IN_ROW * MAX_ROWS_AMOUNT);
    // Turning the device rebuilds the window.
    const before = this.all && { isAll: this.all.isSelected(), ids: this.selected.map(({ id }) => id) };
    this.cells = [];
    this.selected = [];
    const cells = shown.map((friend) => this.createCell(friend));
    const grid = new GridLayout(cells, { columns: IN_ROW, margin: { x: margin, y: margin }, cell });
    const list = new ScrollView(grid, { direction: ScrollView.DIR_VERTICAL });
    list.setContentSize(grid.width, Math.min(listHeight, grid.height));
    list.scrollTo(ScrollView.SCROLLS.UPPER_LEFT);
    const all = new CheckBox({
      label: { text: 'messages:Selected', font: FONTS.WINDOW_SMALL_TEXT, clickable: true },
      onChange: (isOn) => this.switchSelectAll(isOn),
    });
    this.button = this.createButton();
    this.amount = generateOnlyText('', FONTS.WINDOW_SMALL_TEXT!);
    this.all = all;
    this.updateSelectedContent();
    all.setSelected(before?.isAll ?? !quarvel.config.isNative);
    if (before) for (const { id, box } of this.cells) box.setSelected(before.ids.includes(id));
    const count = new Layout([this.amount], { each: { size: { width: bottom.count, height: bottom.button.height } } });
    const row = new Layout([all, count, this.button], { margin: bottom.margin });
    return new Layout([list, row], { direction: TOP_TO_BOTTOM, margin: 20 });
  }

  private createButton(): Button {
    const image = (name: string) => `@buttons#frame#window_button${name}_png`;
    return new Button({
      ...selectFriendWindowStyle.bottom.button,
      button_png: image(''),
      button_on_png: image('_on'),
      button_off_png: image('_disabled'),
      text: 'messages:Ask',
      clickThrottle: throttles.SOCIAL_CLICK_THROTTLE,
      onClicked: () => this.send(),
    });
  }

  private createCell(friend: Friend): Node {
    const { cell: size, avatar, askedOpacity, askedBoxOpacity, background } = selectFriendWindowStyle;
    const cell = new Node();
    cell.setContentSize2(size);
    if (background) cell.put(createPlate(background, size), {}, -1);
    const portrait = new Avatar(friend);
    portrait.setScale(avatar.scale);
    portrait.setPosition(size.width / 2, size.height * 0.6);
    cell.addChild(portrait);
    const left = (this.asked[friend.id] ?? 0) + this.period - Date.now();
    if (left <= 0) {
      this.fillCell(cell, friend);
      return cell;
    }
    portrait.opacity = askedOpacity;
    const asked = createAskedBox();
    asked.setPosition(size.width * BOX.x, size.height * BOX.y);
    asked.opacity = askedBoxOpacity;
    cell.addChild(asked, 1);
    const onFinish = cell.createListener(() => {
      timer.removeFromParent();
      asked.removeFromParent();
      portrait.opacity = 255;
      this.fillCell(cell, friend);
    });
    const font = FONTS.WINDOW_SMALL_TEXT!;
    const timer = new CountDownView(new CountDown(left, { onFinish }), { font, showHours: true });
    timer.setPosition(size.width / 2, size.height * 0.12);
    cell.addChild(timer);
    return cell;
  }

  /** Adds the name and check box of a friend who can be asked. A tap anywhere on the cell toggles the check box. */
  private fillCell(cell: Node, { id, name = '' }: Friend): void {
    const { width, height } = cell;
    const label = generateOnlyText(cutName(name, LONGEST_NAME), FONTS.WINDOW_SMALL_TEXT!);
    label.fitTo(width);
    label.setPosition(width / 2, height * 0.12);
    cell.addChild(label);
    const box = new CheckBox({ onChange: (isOn) => this.choose(entry, isOn) });
    const entry: Cell = { id, box };
    box.setPosition(width * BOX.x, height * BOX.y);
    cell.addChild(box, 1);
    this.listenPointer(cell, box);
    onClick(cell, () => box.onClick(), { noThrottle: true });
    this.cells.push(entry);
  }

  /** Marks the cell below the pointer. */
  private listenPointer(cell: Node, box: CheckBox): void {
    const { hoverScale, hoverColor } = selectFriendWindowStyle;
    const ground = cell.children.find(({ zOrder }) => zOrder < 0);
    const mark = (isOver: boolean) => {
      box.setScale(isOver ? hoverScale : 1);
      if (ground) ground.color = isOver ? hoverColor : 0xffffff;
    };
    listenMouse(cell, {
      onMove: ({ location }) => mark(targetContainPoint(cell, cell.convertToNodeSpace(location))),
    });
  }

  /** Selects or deselects a friend. Above the limit, the friend who was selected first is deselected. */
  private choose(cell: Cell, isOn: boolean): void {
    this.selected = this.selected.filter((other) => other !== cell);
    if (isOn) this.selected.push(cell);
    if (this.selected.length > quarvel.social.maxAskedFriends) this.selected[0]!.box.setSelected(false);
    this.updateSelectedContent();
  }

  private switchSelectAll(isOn: boolean): void {
    for (const { box } of this.cells) {
      if (isOn && this.selected.length >= quarvel.social.maxAskedFriends) return;
      box.setSelected(isOn);
    }
    // All friends have been asked: there is nobody to select.
    if (isOn && !this.selected.length) this.all!.setSelected(false);
  }

  private updateSelectedContent(): void {
    const { selected, amount, button } = this;
    amount?.setString(`${selected.length}/${quarvel.social.maxAskedFriends}`);
    if (selected.length) button?.enable();
    else button?.disable();
  }

  private send(): void {
    const ids = this.selected.map(({ id }) => id);
    const confirm = () => {
      const now = Object.fromEntries(ids.map((id) => [id, Date.now()]));
      DataLoader.save(DataLoaderTypes[records[this.type]], { ...this.asked, ...now });
    };
    this.onClose = () => this.onSend(ids, confirm);
    this.close();
  }
}

/** The check box of a friend who was asked today: it has a grey tick. */
function createAskedBox(): Node {
  const box = new Sprite(checkBoxStyle.bgImage);
  const tick = new Sprite(checkBoxStyle.checkImage);
  convertToGrayScale(tick);
  box.put(tick);
  box.cascadeOpacity = true;
  return box;
}
