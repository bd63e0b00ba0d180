import { type ByMode, backOut, call, delay, ease, moveBy, Node, type Placement, sequence } from '../../../../engine';
import { gameHas } from '../../../core/config/features';
import { addFonts } from '../../../core/styles/addFonts';
import { COLORS } from '../../../core/styles/COLORS';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { missionTypes } from '../../../data/missionTypes';
import { Metha } from '../../../flow/Metha';
import { quarvel } from '../../../quarvel';
import { createPicture, type PictureStyle } from '../../../ui/spine/createPicture';
import { Spine } from '../../../ui/spine/Spine';
import { generateTTFText } from '../../../ui/text/generateTTFText';
import type { GameBase } from '../../game/GameBase';

addFonts({ MEDALLION_TEXT: { ...FONTS.TEXT!, size: 40, color: COLORS.WHITE } });

type Kind = 'shovels' | 'stickers' | 'clovers' | 'stars' | 'battle_pass_stars' | 'slot_machine_tickets';

interface Look extends PictureStyle {
  /** Changes for certain amounts, such as a heap for 5. */
  byAmount?: Record<number, PictureStyle>;
}

const star: Look = { json: '@victorywindow#json#star_json', open: 'open', idle: 'idle' };

export const medallionStyle = styleTable('MedallionComponent', {
  width: 200,
  height: 200,
  /** Games without it show the items alone, which appear in their place at once. */
  background: '@victorywindow#json#medallion_json' as string | undefined,
  items: {
    shovels: { json: '@victorywindow#json#shovel_json', open: 'open', idle: 'idle' },
    stickers: { json: '@victorywindow#json#sticker_json', open: 'open', idle: 'idle' },
    clovers: { json: '@victorywindow#json#marks_json', idle: 'gem_idle_counter' },
    stars: { ...star },
    battle_pass_stars: { ...star },
    slot_machine_tickets: { json: '@victorywindow#json#slot_machine_ticket_json', open: 'open', idle: 'idle' },
  } as Record<Kind, Look>,
  /** Position above the screen, from which the medallion drops by `distance`. */
  position: [
    { x: { align: 'left', dx: 20 }, y: { align: 'top', dy: 300 } },
    { x: { align: 'left', dx: 160 }, y: { align: 'top', dy: 200 } },
    { x: { align: 'left', dx: 200 }, y: { align: 'top', dy: 200 } },
  ] as ByMode<Placement>,
  distance: 400,
  /** Position of the amount, from the middle. */
  text: { x: 30, y: -45 },
  noAmountText: false,
});

/** Delay before the medallion drops, and time for each of several items. */
const DROP_DELAY_SECONDS = 0.5;
const ITEM_SECONDS = 3;

export type MedallionItems = Partial<Record<Kind, number>>;

const itemsByMission: Record<number, Kind> = {
  [missionTypes.TYPE_SLOT_MACHINE]: 'slot_machine_tickets',
  [missionTypes.TYPE_BATTLEPASS]: 'battle_pass_stars',
  [missionTypes.TYPE_STICKERS_COLLECTION]: 'stickers',
};

/** Returns what a won level has added to the running mission and to the simple game around the levels. */
export function listMedallionItems({ level, rewards, backgroundMission }: GameBase): MedallionItems {
  const { metha } = quarvel;
  const { background_clover: amount } = rewards;
  const items: MedallionItems = {};
  if (backgroundMission && amount && gameHas('medallion'))
    items[itemsByMission[backgroundMission.type] ?? 'shovels'] = amount;
  const showsStars = metha.getType() === Metha.SIMPLE && level.isRegular() && !gameHas('flyingStar');
  const stars = showsStars && metha.mainObject.amountLevelStars?.(level);
  if (stars) items.stars = stars;
  return items;
}

/** A badge beside the victory window. It shows the items that the level added to missions, one type after the other. */
export class MedallionComponent extends Node {
  private readonly kinds: readonly Kind[];
  private item?: Node;
  private isDown = false;

  /** With `showOnce`, the medallion disappears after its last item. */
  constructor(
    private readonly items: MedallionItems,
    private readonly options: { showOnce?: boolean } = {},
  ) {
    super();
    const { width, height, background } = medallionStyle;
    this.kinds = (Object.keys(items) as Kind[]).filter((kind) => kind in medallionStyle.items);
    this.setContentSize2(width, height);
    this.setAnchorPoint2();
    this.place();
    quarvel.eventBus.on('changeSceneSize', () => this.place(), this);
    const badge = background ? new Spine(background) : undefined;
    if (badge) this.put(badge);
    const appear = call(() => {
      this.isDown = true;
      badge?.setAnimationAndIdleAfter('animation', 'idle');
      this.showItem(0);
    });
    const drop = ease(moveBy(badge ? 1.1 : 0, 0, -medallionStyle.distance), backOut);
    if (this.kinds.length) this.runAction(sequence(delay(DROP_DELAY_SECONDS), appear, drop));
  }

  private place(): void {
    const { position, distance } = medallionStyle;
    this.setPositionRound(position);
    if (this.isDown) this.y -= distance;
  }

  private showItem(index: number): void {
    const { kinds, items, options } = this;
    const kind = kinds[index]!;
    this.item?.removeFromParent();
    this.item = this.createItem(kind, items[kind]!);
    this.addChild(this.item);
    const isLast = index === kinds.length - 1;
    if (kinds.length === 1 && !options.showOnce) return;
    const goOn = () => {
      if (isLast && options.showOnce) this.removeFromParent();
      else this.showItem((index + 1) % kinds.length);
    };
    this.runAfter(ITEM_SECONDS, goOn);
  }

  private createItem(kind: Kind, amount: number): Node {
    const { items, text, noAmountText } = medallionStyle;
    const { byAmount, ...usual } = items[kind];
    const item = createPicture({ ...usual, ...byAmount?.[amount] }) ?? new Node();
    item.setPosition(this.width / 2, this.height / 2);
    if (amount > 1 && kind !== 'clovers' && !noAmountText) {
      const label = generateTTFText(`x${amount}`, FONTS.MEDALLION_TEXT!);
      item.put(label, text);
    }
    return item;
  }
}
