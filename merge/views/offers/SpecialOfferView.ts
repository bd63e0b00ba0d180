import {
  call,
  delay,
  ease,
  easeOut,
  hide,
  moveTo,
  Node,
  removeSelf,
  scaleTo,
  sequence,
  show,
  spawn,
} from '../../../engine';
import { styleTable } from '../../../framework/core/styles/styles';
import { quarvel } from '../../../framework/quarvel';
import { playOnce } from '../../../framework/ui/spine/playOnce';
import type { SpecialOffer } from '../../model/components/SpecialOffer';
import { getMapView } from '../map/getMapView';
import { getUnitImage } from '../units/getUnitImage';
import { getUnitStyles } from '../units/getUnitStyles';
import type { UnitView } from '../units/UnitView';
import { OfferHelicopter } from './OfferHelicopter';
import { OfferPlate } from './OfferPlate';

export const specialOfferStyle = styleTable('SpecialOfferView', {
  /** The offered unit stands under the glass, slightly above the ground. */
  prize: { width: 100, height: 96, y: 6 },
  plate: { x: { align: 'center' as const }, y: { align: 'center' as const, dy: -64 } },
});

/** Seconds from the purchase until the bought unit appears. */
const UNWRAP = 0.7;

/** An offer on the island: arrives by helicopter, shows its countdown, and is unwrapped when bought. */
export class SpecialOfferView extends Node {
  private helicopter?: OfferHelicopter;
  /** Image of the offered unit: first on the rope, then inside the wrapping. */
  private load?: Node;

  constructor(
    private readonly offer: SpecialOffer,
    private readonly parentUnitView: UnitView,
  ) {
    super();
    offer.onAppearance = this.createListener(() => this.playAppearance());
    offer.onDestruction = this.createListener(() => this.playDestruction());
    offer.onBuying = this.createListener(() => this.playBuying());
  }

  private playAppearance(): void {
    const { parentUnitView: view } = this;
    const { animations } = getMapView();
    const load = createLoad(this.offer);
    const helicopter = new OfferHelicopter(load);
    Object.assign(this, { load, helicopter });
    view.sprite.visible = false;
    animations.addChild(helicopter);
    const place = animations.convertToNodeSpace(view.convertToWorldSpace(this.getPrizePlace()));
    helicopter.bring(place, () => this.setDown(load));
  }

  /** Sets the offered unit down on its cell and wraps it. */
  private setDown(load: Node): void {
    const { parentUnitView: view, offer } = this;
    this.helicopter = undefined;
    // The offer may have been removed from the map during the flight.
    if (!view.running) return;
    const { sprite } = view;
    const { scaleX: scale } = load;
    const { x, y } = this.getPrizePlace();
    load.stopAllActions();
    load.replaceParentSamePlace(view);
    load.zOrder = -1;
    const land = call(() => quarvel.audio.playSound('@merge#url#spawn_landing_effect'));
    const squash = sequence(scaleTo(0.15, scale, 0.8 * scale), scaleTo(0.15, scale));
    load.runAction(sequence(spawn(scaleTo(0.17, scale), moveTo(0.17, x, y)), land, squash));
    const burst = { x: view.width / 2, y: view.height / 2, animation: 'animation_bonus', zOrder: 1 };
    const wrap = call(() => {
      playOnce(view, '@buildable#json#buildable_above_json', burst);
      quarvel.audio.playSound('@merge#url#specialoffer_appearance_effect');
    });
    const showPlate = call(() => {
      const plate = new OfferPlate(offer);
      plate.setPositionRound(specialOfferStyle.plate);
      view.insertAdditionalView('timer', plate);
    });
    sprite.setScale(0.3);
    sprite.runAction(sequence(delay(0.3), wrap, show(), scaleTo(0.4, 1.3), scaleTo(0.2, 1), showPlate));
  }

  /** Unwraps the bought unit. It is already on the map, hidden behind the wrapping. */
  private playBuying(): void {
    const { parentUnitView: view, offer } = this;
    this.load?.removeFromParent();
    this.cutShort();
    const bought = offer.prize.onGetView() as UnitView | undefined;
    bought?.setScale(0.2);
    bought?.runAction(sequence(hide(), delay(UNWRAP), show(), ease(scaleTo(0.2, 1), easeOut(2))));
    const unwrap = call(() => {
      quarvel.audio.playSound('@merge#url#specialoffer_buying_effect');
      if (view.parent) playOnce(view.parent, '@buildable#json#buildable_above_json', { zOrder: 2 });
    });
    view.stopAllActions();
    view.runAction(sequence(delay(UNWRAP), unwrap, delay(0.2), scaleTo(0.2, 0.3), removeSelf()));
  }

  /** Removes the offer with the usual animation of units. */
  private playDestruction(): void {
    quarvel.audio.playSound('@merge#url#specialoffer_destruction_effect');
    this.cutShort();
  }

  /** Removes the countdown and cancels pending animations. */
  private cutShort(): void {
    const { parentUnitView: view } = this;
    this.helicopter?.leave();
    view.sprite.stopAllActions();
    view.removeAdditionalView('timer');
  }

  /** Returns the prize's position in the unit view's space. */
  private getPrizePlace(): { x: number; y: number } {
    const { width, height, anchorX, anchorY } = this.parentUnitView;
    return { x: width * anchorX, y: height * anchorY + specialOfferStyle.prize.y };
  }
}

/** Creates the offered unit's image, scaled to fit into the wrapping. */
function createLoad({ prize }: SpecialOffer): Node {
  const image = getUnitImage(prize);
  const { anchorX, anchorY } = getUnitStyles(prize);
  const { width, height } = specialOfferStyle.prize;
  image.setAnchorPoint(anchorX, anchorY);
  image.setScale(Math.min(1, width / image.width, height / image.height));
  return image;
}
