import { call, delay, fadeOut, moveBy, Node, removeSelf, Sprite, scaleTo, sequence, spawn } from '../../../engine';
import { addFonts } from '../../../framework/core/styles/addFonts';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { styleTable } from '../../../framework/core/styles/styles';
import { shopFrame } from '../../../framework/store/views/showAvailable';
import { fitToBox } from '../../../framework/ui/layout/fitToBox';
import { generateTTFText } from '../../../framework/ui/text/generateTTFText';
import type { UnitsShop } from '../../economy/market/UnitsShop';
import { getGame } from '../../model/Game';
import { getMapView } from '../map/getMapView';
import { createSparks } from '../units/createSparks';

addFonts({ UNITS_SHOP_CART_TEXT: { size: 36 } });

export const unitsShopCartStyle = styleTable('UnitsShopCart', {
  width: 189,
  height: 139,
  /** Positions in the cart: `item` for a single unit, `front` and `back` for two. */
  item: { x: 95, y: 92, width: 84, height: 84 },
  front: { x: 122 },
  back: { x: 66, y: 98 },
  amount: { x: 168, y: 30, width: 40 },
  /** Distance that the cart rolls onto the island. */
  way: { x: 500, y: 400 },
  growthScale: 1.5,
});

/** Milliseconds until all units from the cart have landed on the island. */
const UNLOADING = 1800;

/** Collects the units bought at a stall and delivers them to the island when the window closes. */
export class UnitsShopCart extends Node {
  /** Target of the flying units. */
  readonly target = new Node();
  private amount: number;
  private plate?: Node;
  private items: Node[] = [];
  private isEmpty = false;

  constructor(private readonly shop: UnitsShop) {
    super();
    const { width, height, item } = unitsShopCartStyle;
    this.setContentSize(width, height);
    this.setAnchorPoint(0.5, 0.5);
    this.amount = shop.getCartAmount();
    for (const [name, order] of [
      ['cart_back', 0],
      ['cart_front', 3],
    ] as const) {
      const side = new Sprite(shopFrame(name));
      side.setPosition(width / 2, height / 2);
      this.addChild(side, order);
    }
    this.target.setPosition(item.x, item.y);
    this.addChild(this.target);
    this.updateAmount();
  }

  /** Keeps the textures loaded after the window has closed: the cart still rolls onto the island. */
  override listNodeBundles(): string[] {
    return ['tile_shop'];
  }

  /** Adds a unit that has landed in the cart. Only the last two are drawn. */
  incAmount(image: Node): void {
    if (!this.running || this.isEmpty) return;
    this.amount += 1;
    this.updateAmount();
    image.replaceParent(this);
    this.items.push(image);
    if (this.items.length > 2) this.items.shift()!.removeFromParent();
    const { item, front, back } = unitsShopCartStyle;
    const places = this.items.length > 1 ? [back, { ...item, ...front }] : [item];
    this.items.forEach((one, index) => {
      const { x, y } = places[index]!;
      one.zOrder = index + 1;
      one.setAnchorPoint2();
      fitToBox(one, item);
      one.setPosition(x, y);
    });
  }

  /** Rolls onto the island; the units then fly to their cells. */
  processItems(done: () => void): void {
    const { shop } = this;
    const { way, growthScale } = unitsShopCartStyle;
    this.replaceParentSamePlace(getMapView().animations, { keepScale: true });
    this.setCascadeOpacityEnabledRecursively(true);
    const { scaleX: scale } = this;
    const sparks = createSparks('collect');
    sparks.setScale(growthScale);
    this.parent!.addChild(sparks, -1);
    sparks.followTarget(this);
    const unload = call(() => {
      sparks.stop();
      this.zOrder = -1;
      shop.processCartUnits(this);
    });
    const arrive = spawn(moveBy(0.5, way.x * scale, way.y * scale), scaleTo(0.5, growthScale * scale));
    const empty = call(() => {
      // The last unit may still be flying to the cart although the map already holds it.
      this.isEmpty = true;
      for (const item of [...this.items, this.plate]) item?.removeFromParent();
    });
    this.runAction(sequence(arrive, unload, delay(0.2), empty, delay(0.5), fadeOut(0.3), removeSelf()));
    getGame().counter.setTimeout(done, UNLOADING);
  }

  private updateAmount(): void {
    const { x, y, width } = unitsShopCartStyle.amount;
    this.plate?.removeFromParent();
    this.plate = undefined;
    if (this.amount === 0) return;
    this.plate = new Sprite(shopFrame('cart_amount'));
    this.plate.setPosition(x, y);
    const text = generateTTFText(this.amount, FONTS.UNITS_SHOP_CART_TEXT!);
    text.fitTo(width);
    this.plate.put(text);
    this.addChild(this.plate, 4);
  }
}
