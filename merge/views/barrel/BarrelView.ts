/*
 * Shows a barrel on its map cell from its appearance until its units are collected. A tap on the
 * barrel or on its advert bubble starts a flow that shows the window. The barrel's `collect` event
 * then sets off two independent things: the node's own leaving, and a camera flow to the barrel
 * and on to one of its units. That flow depends on the focus name set by `open`.
 */
import { delay, ease, easeIn, Node, removeSelf, scaleTo, sequence } from '../../../engine';
import { styleTable } from '../../../framework/core/styles/styles';
import type { Step } from '../../../framework/flow/Metha';
import { quarvel } from '../../../framework/quarvel';
import { onClick } from '../../../framework/ui/pointer';
import { Spine } from '../../../framework/ui/spine/Spine';
import { getGame } from '../../model/Game';
import type { Unit } from '../../model/Unit';
import type { Barrel } from '../../progression/barrel/Barrel';
import type { Map2dView } from '../map/Map2dView';
import { PrizeView } from '../units/PrizeView';

export const barrelViewStyle = styleTable('BarrelView', {
  width: 100,
  height: 100,
  /** Around the advert's icon in the bubble. */
  ad_icon_padding: { x: 15, y: 15 },
});

const OPEN_FOCUS = 'BarrelAdsOpen';
/** Seconds until the bubble appears, and until a collected barrel leaves. */
const BUBBLE_DELAY = 1.3;
/**
 * Counted from the `collect` event, whereas `JUMP_TIME` starts only once the camera has reached
 * the barrel.
 */
const LEAVE_DELAY = 2.4;
/** Milliseconds in which the units jump to their cells. */
const JUMP_TIME = 1500;

/** A barrel on the water. A tap opens the window with its items. */
export class BarrelView extends Node {
  private readonly animation = new Spine('@adsbarrel#json#adsbarrel_json');

  constructor(
    private readonly barrel: Barrel,
    map: Map2dView,
  ) {
    super();
    const { width, height } = barrelViewStyle;
    this.setContentSize(width, height);
    this.setAnchorPoint(0.5, 0.5);
    const place = map.alignInIsometricGrid(barrel.cell.x, barrel.cell.y);
    this.setPosition(place.x, place.y);
    this.animation.setPosition(width / 2, height / 2);
    this.addChild(this.animation);
    // Touches also pass on to what lies beneath, and a touch that moves doesn't count as a tap, so
    // dragging across the barrel doesn't open the window.
    onClick(this, () => this.open(), { swallowTouches: false, ignoreOnTouchMoved: true });
    barrel.on('collect', (units) => this.animateCollect(units), this);
    this.showUp();
  }

  private showUp(): void {
    this.animation.setAnimation(0, 'appearance', false);
    // Switches to the idle animation once the appearance has played. The bubble has its own timer
    // and doesn't wait for this.
    this.animation.setCompleteListenerOnce(() => this.animation.setIdle('animation'));
    quarvel.audio.playSound('@adsbarrel#url#barrel_appear_sfx');
    this.runAfter(BUBBLE_DELAY, () => this.addBubble());
  }

  private addBubble(): void {
    const bubble = new PrizeView({
      sprite: '@shared#frame#adicon_png',
      padding: barrelViewStyle.ad_icon_padding,
      onClick: () => this.open(),
    });
    bubble.setPosition(this.width / 2, this.height);
    this.addChild(bubble);
    bubble.runAnimation();
    bubble.setScale(0);
    bubble.runAction(ease(scaleTo(0.2, 1), easeIn(2)));
  }

  private open(): void {
    // A collected barrel stays on the map for about 2.6 more seconds, the delay plus the
    // shrinking, and must not open the window again in that time.
    if (this.barrel.collected) return;
    const { metha } = quarvel;
    metha.display({
      focus: OPEN_FOCUS,
      control: ['MenuBarGoldItem', 'MenuBarCoinsItem'],
      action: metha.showWindow('BarrelAdsWindow', this.barrel),
    });
  }

  /** Shows how the units jump out and where they land, then removes the barrel. */
  private animateCollect(units: readonly Unit[]): void {
    const { metha } = quarvel;
    const { map, counter } = getGame();
    const { cell } = this.barrel;
    // Runs outside the flow below, so the barrel leaves on time even if the flow has to wait for
    // the focus.
    this.runAction(sequence(delay(LEAVE_DELAY), scaleTo(0.2, 0.1), removeSelf()));
    const showBarrel: Step = (next) => map.onCenterTo(cell.x, cell.y, { callback: next });
    const waitForJump: Step = (next) => void counter.setTimeout(next, JUMP_TIME);
    // Picks the first unit that the map still holds at the unit's own coordinates; without one the
    // camera stays put. `next` is called at once, so the flow doesn't wait for the camera's 1.7
    // seconds.
    const showUnit: Step = (next) => {
      const unit = units.find((one) => map.getUnit(one.x, one.y) === one);
      if (unit) map.onCenterTo(unit.x, unit.y, { duration: 1.7 });
      next();
    };
    const flow = { focus: 'barrelReward', actions: [showBarrel, waitForJump, showUnit] };
    // The window's flow still holds the focus when the advert ends.
    if (metha.focus === OPEN_FOCUS) metha.distract(flow);
    else metha.displayWhenFreeFocus(flow);
  }
}
