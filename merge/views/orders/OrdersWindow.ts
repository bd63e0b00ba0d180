import { cubicOut, Node } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { styleTable } from '../../../framework/core/styles/styles';
import { quarvel } from '../../../framework/quarvel';
import { bundles } from '../../../framework/resources/bundles';
import { Layout } from '../../../framework/ui/layout/Layout';
import { ScrollView } from '../../../framework/ui/scroll/ScrollView';
import { generateOnlyText } from '../../../framework/ui/text/generateOnlyText';
import { Window } from '../../../framework/ui/window/Window';
import type { MakesOrder } from '../../model/components/MakesOrder';
import { Game } from '../../model/Game';
import { WindowPerson } from '../WindowPerson';
import { IngredientsList } from './IngredientsList';
import { OrderDetails } from './OrderDetails';
import { OrderMakerIcon } from './OrderMakerIcon';

export const ordersWindowStyle = styleTable('OrdersWindow', {
  width: 1465,
  height: 1050,
  person: { x: { align: 'center' as const, dx: -950 }, y: { align: 'bottom' as const, dy: -20 }, scale: 1.3 },
  // From the middle.
  heroes: { width: 1345, height: 350, y: 316, margin: 50, visibleBox: { left: 0.9, right: 0.9 } },
  details: { y: -65 },
  ingredients: { y: -375 },
  placeholder: { width: 1318 },
});

/** The tavern: the heroes with their orders, and the larder. */
export class OrdersWindow extends Window {
  private readonly person = new WindowPerson();
  private icons: OrderMakerIcon[] = [];
  private details?: OrderDetails;
  private ingredients?: IngredientsList;
  private selectedMaker?: MakesOrder;

  /** @param maker the hero whose order is shown first; by default one that waits for the player. */
  constructor(private readonly maker?: MakesOrder) {
    super();
  }

  protected override onWindowLoaded(): void {
    const { orders } = Game.currentGame!;
    const makers = orders.listAvailableMakers();
    const chosen = this.maker ?? orders.findReady() ?? orders.findCanCook() ?? makers[0];
    const content = new Node();
    content.setContentSize(ordersWindowStyle.width, ordersWindowStyle.height);
    this.ingredients = new IngredientsList(chosen);
    place(content, this.ingredients, ordersWindowStyle.ingredients);
    if (makers.length === 0) place(content, createPlaceholder());
    else this.addHeroes(content, makers, chosen);
    super.onWindowLoaded({
      name: 'OrdersWindow',
      title: 'messages:OrdersWindow.title',
      content,
      adjustToContent: true,
      regularCloseButton: true,
      foreground: '@windows#frame#window_foreground_png',
    });
    this.addChild(this.person, 1);
    this.placePerson();
    if (chosen) this.selectOrder(chosen);
    quarvel.audio.playSound('@main#url#window_effect');
  }

  selectOrder(maker: MakesOrder): void {
    if (maker === this.selectedMaker) return;
    this.selectedMaker = maker;
    for (const icon of this.icons) {
      if (icon.maker.unit === maker.unit) icon.onSelect();
      else icon.onUnSelect();
    }
    this.details?.removeFromParent();
    this.details = new OrderDetails(maker);
    place(this.ingredients!.parent!, this.details, ordersWindowStyle.details);
    this.ingredients!.updateMaker(maker);
    const json = `${maker.unit.code}_json`;
    this.person.changePerson({
      json: bundles.dialogues?.jsons[json] && `@dialogues#json#${json}`,
      idle: 'idle',
      scale: ordersWindowStyle.person.scale,
    });
  }

  protected override onChangeSceneSize(): void {
    super.onChangeSceneSize();
    this.placePerson();
  }

  private placePerson(): void {
    const { x, y } = ordersWindowStyle.person;
    this.person.setPositionRound({ x, y });
  }

  private addHeroes(content: Node, makers: MakesOrder[], chosen?: MakesOrder): void {
    const { width, height, y, margin, visibleBox } = ordersWindowStyle.heroes;
    this.icons = makers.map((maker) => new OrderMakerIcon(maker, () => this.selectOrder(maker)));
    const row = new Layout(this.icons, { margin });
    if (row.width <= width) {
      row.setAnchorPoint(0, 1);
      row.setPositionRound((content.width - width) / 2, content.height / 2 + y + height / 2);
      content.addChild(row);
      return;
    }
    const strip = new ScrollView(row, { scrollBarEnabled: false, direction: ScrollView.DIR_HORIZONTAL });
    strip.setContentSize(width, height);
    strip.setAnchorPoint(0.5, 0.5);
    place(content, strip, { y });
    strip.scrollToDefault();
    const icon = this.icons.find(({ maker }) => maker === chosen);
    if (icon) strip.scrollToMakeNodeVisible(icon, 0.6, { easing: cubicOut, visibleBox });
  }
}

function place(content: Node, node: Node, { y = 0 } = {}): void {
  node.setPositionRound(content.width / 2, content.height / 2 + y);
  content.addChild(node);
}

function createPlaceholder(): Node {
  const text = generateOnlyText('messages:OrdersWindow.placeholder', FONTS.DARK_TEXT!);
  text.setDimensions(ordersWindowStyle.placeholder.width);
  text.setHorizontalAlignment('center');
  return text;
}
