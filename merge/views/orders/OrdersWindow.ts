/*
 * Puts a row of hero cards, the selected order and the larder into one window and keeps them in
 * step. `maker` is the shared selection: a tap on a card goes to `selectOrder`, which replaces the
 * details, updates the larder's highlights and changes the person. `createContent` chooses the
 * first selection and builds the parts, and 'updateOrder' events add cards for new makers. Cards
 * are created unselected, so `markHero` has to follow whenever the row is built.
 */
import { cubicOut, forMode, Node } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { styleTable } from '../../../framework/core/styles/styles';
import { TOP_TO_BOTTOM } from '../../../framework/ui/layout/arrangeWithMargins';
import { Layout } from '../../../framework/ui/layout/Layout';
import { ScrollView } from '../../../framework/ui/scroll/ScrollView';
import { Spine } from '../../../framework/ui/spine/Spine';
import { createParagraph } from '../../../framework/ui/text/createParagraph';
import { Window } from '../../../framework/ui/window/Window';
import type { MakesOrder } from '../../model/components/MakesOrder';
import { getGame } from '../../model/Game';
import { WindowPerson } from '../WindowPerson';
import { IngredientsList } from './IngredientsList';
import { OrderDetails } from './OrderDetails';
import { OrderMakerIcon } from './OrderMakerIcon';

/** Wide screens show details and larder side by side; upright screens stack them. */
const lying = { width: 1465, height: 1100, heroesY: 313, detailsY: -92, ingredientsY: -402, heroesWidth: 1345 };
/**
 * The y values are offsets from the content's centre, and in both tables the parts lie one below
 * another. Here the cards span 706 to 356 (531 ± 175), the details 336 to -344 and the larder -364
 * to -704, leaving gaps of 20. A change to a panel's height in its own style table must be matched
 * here.
 */
const upright = { width: 880, height: 1522, heroesY: 531, detailsY: -4, ingredientsY: -534, heroesWidth: 780 };

export const ordersWindowStyle = styleTable('OrdersWindow', {
  places: [upright, lying, lying] as [typeof lying, typeof lying, typeof lying],
  /** The row of cards shrinks down to `smallestScale` to fit; below that it scrolls. */
  heroes: { height: 350, margin: 50, smallestScale: 0.88, visibleBox: { left: 0.9, right: 0.9 } },
  placeholder: { fraction: 0.9, margin: 40, y: [190, 130, 130] as [number, number, number] },
  person: { x: { align: 'center' as const, dx: -950 }, y: { align: 'bottom' as const, dy: -20 }, scale: 1.3 },
});

/** The tavern: heroes with their orders, and the larder with the harvested fruit. */
export class OrdersWindow extends Window {
  private readonly person = new WindowPerson(ordersWindowStyle.person);
  private content = new Node();
  /** The row of cards. */
  private heroes?: Node;
  private icons: OrderMakerIcon[] = [];
  private details?: OrderDetails;
  private ingredients?: IngredientsList;

  /** @param maker hero whose order is shown first; defaults to one that can be claimed or started */
  constructor(private maker?: MakesOrder) {
    super();
  }

  protected override onWindowLoaded(): void {
    super.onWindowLoaded({
      name: 'OrdersWindow',
      title: 'messages:OrdersWindow.title',
      content: () => this.createContent(),
      adjustToContent: true,
      regularCloseButton: true,
      foreground: '@windows#frame#window_foreground_png',
    });
    this.addChild(this.person, 1);
    this.showPerson();
    const update = this.createListener(() => this.showNewOrders());
    getGame().orders.on('updateOrder', update, this);
  }

  selectOrder(maker: MakesOrder): void {
    // Tapping the selected card again must not rebuild the details, which would restart their
    // animations.
    if (maker === this.maker) return;
    this.maker = maker;
    this.showOrder(maker);
    // The larder is created in `createContent` before any card, so it exists by the time a tap can
    // arrive.
    this.ingredients!.updateMaker(maker);
    this.showPerson();
  }

  private get places() {
    return forMode(ordersWindowStyle.places);
  }

  /** Adds cards for heroes whose orders arrive while the window is open. The first one replaces the text. */
  private showNewOrders(): void {
    const shown = this.icons.map(({ maker }) => maker);
    const added = getGame()
      .orders.listAvailableMakers()
      .filter((maker) => !shown.includes(maker));
    // Most order changes bring no new maker, and the existing cards refresh their own marks, so
    // the row is left alone.
    if (added.length === 0) return;
    if (shown.length === 0) {
      // With no cards on display the content holds the placeholder, so the whole content is
      // rebuilt instead of just the row.
      this.rebuild();
      this.showPerson();
      return;
    }
    // The row is built anew with all cards, since its scale, or the choice between a plain and a
    // scrolling row, depends on the total width.
    this.heroes?.removeFromParent();
    // Cards that the player sees stay in their places.
    this.addHeroes([...shown, ...added]);
    this.markHero();
  }

  private createContent(): Node {
    const { width, height, ingredientsY } = this.places;
    const { orders } = getGame();
    const makers = orders.listAvailableMakers();
    // A maker given to the constructor or chosen earlier is kept. Otherwise a ready order comes
    // first, then one that can be cooked, then the first in the list; with no makers the selection
    // stays undefined.
    this.maker ??= orders.findReady() ?? orders.findCanCook() ?? makers[0];
    this.content = new Node();
    this.content.setContentSize(width, height);
    this.ingredients = new IngredientsList(this.maker);
    this.content.put(this.ingredients, { y: ingredientsY });
    if (makers.length === 0)
      this.content.put(createPlaceholder(width), { y: forMode(ordersWindowStyle.placeholder.y) });
    else this.addHeroes(makers);
    // Must come after `addHeroes`, because `showOrder` also marks the selected card.
    if (this.maker) this.showOrder(this.maker);
    return this.content;
  }

  private addHeroes(makers: MakesOrder[]): void {
    const { height, margin, smallestScale, visibleBox } = ordersWindowStyle.heroes;
    const { heroesWidth: width, heroesY: y } = this.places;
    const { content } = this;
    this.icons = makers.map((maker) => new OrderMakerIcon(maker, () => this.selectOrder(maker)));
    const row = new Layout(this.icons, { margin });
    // On an upright screen 780 units are available. A row 850 wide gets the scale 0.918 and is
    // shrunk; one 900 wide would need 0.867, below 0.88, and scrolls at full size. The limit of 1
    // keeps a short row from being enlarged.
    const scale = Math.min(1, width / row.width);
    if (scale >= smallestScale) {
      row.setScale(scale);
      row.setAnchorPoint(0, 1);
      // The anchor is the top left corner, so a shrunk row stays aligned with the left and top
      // edges of its area. Upright, that is x = (880 - 780) / 2 = 50 and y = 761 + 531 + 175 =
      // 1467.
      row.setPositionRound((content.width - width) / 2, content.height / 2 + y + height / 2);
      content.addChild(row);
      this.heroes = row;
      return;
    }
    const strip = new ScrollView(row, { scrollBarEnabled: false, direction: ScrollView.DIR_HORIZONTAL });
    strip.setContentSize(width, height);
    this.content.put(strip, { y });
    this.heroes = strip;
    strip.scrollToDefault();
    // The selected card may lie outside the visible part of the strip, so it is scrolled into
    // view. No card matches while nothing is selected.
    const icon = this.icons.find(({ maker }) => maker === this.maker);
    if (icon) strip.scrollToMakeNodeVisible(icon, 0.6, { easing: cubicOut, visibleBox });
  }

  private markHero(): void {
    for (const icon of this.icons) {
      if (icon.maker === this.maker) icon.onSelect();
      else icon.onUnSelect();
    }
  }

  private showOrder(maker: MakesOrder): void {
    this.markHero();
    this.details?.removeFromParent();
    this.details = new OrderDetails(maker);
    this.content.put(this.details, { y: this.places.detailsY });
  }

  private showPerson(): void {
    // Without a selection the code is undefined, as when the placeholder is shown.
    this.person.changeHero(this.maker?.unit.code, 'idle');
  }
}

/** Says that no hero has an order, below a hero who sleeps. */
function createPlaceholder(width: number): Node {
  const { fraction, margin } = ordersWindowStyle.placeholder;
  const sleeper = new Spine('@orderswindow#json#sleeper_json');
  sleeper.setIdle('idle');
  const text = createParagraph('messages:OrdersWindow.placeholder', FONTS.DARK_TEXT!, { width: width * fraction });
  return new Layout([sleeper, text], { direction: TOP_TO_BOTTOM, margin });
}
