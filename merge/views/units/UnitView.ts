import {
  call,
  delay,
  ease,
  easeIn,
  easeInOut,
  easeOut,
  moveTo,
  Node,
  type Point,
  removeSelf,
  scaleTo,
  sequence,
  show,
  spawn,
  type Touch,
  timed,
} from '../../../engine';
import { noop } from '../../../framework/core/noop';
import { COLORS } from '../../../framework/core/styles/COLORS';
import { quarvel } from '../../../framework/quarvel';
import { playOnce } from '../../../framework/ui/spine/playOnce';
import { Spine } from '../../../framework/ui/spine/Spine';
import type { Cell } from '../../model/Cell';
import { Grounded } from '../../model/components/Grounded';
import { MultiCell } from '../../model/components/MultiCell';
import { Game } from '../../model/Game';
import { LAYER_UNITS } from '../../model/mapLayers';
import type { Unit } from '../../model/Unit';
import type { UnitSlots } from '../../model/UnitSlots';
import { ViewFactory } from '../components/ViewFactory';
import { openingWave } from '../fog/openingWave';
import { getMapView } from '../map/getMapView';
import type { Map2dCellView } from '../map/Map2dCellView';
import { mapStyle } from '../map/mapStyle';
import { createPrizeBubble } from './createPrizeBubble';
import { flyFromSource } from './flyFromSource';
import { applyDefaultAnimation, getUnitImage, UnitIconFrame, UnitIconJson } from './getUnitImage';
import { getUnitStyles } from './getUnitStyles';
import { InfoView } from './InfoView';
import { isInsideCellShape } from './isInsideCellShape';
import { MergePreview } from './MergePreview';
import { PointsBadge } from './PointsBadge';
import { type AdditionalKind, UnitAdditionalView } from './UnitAdditionalView';
import { getUnitAnimations } from './UnitAnimations';
import { UnitInHand } from './UnitInHand';
import { unitViewStyle } from './unitViewStyle';

/**
 * Draws a unit on the map and handles touches on it. The model changes first; this view only animates the result. Its
 * anchor is the point where the unit stands, in the middle of its cell.
 */
export class UnitView extends Node {
  static readonly UnitIconFrame = UnitIconFrame;
  static readonly UnitIconJson = UnitIconJson;
  static readonly getUnitImage = getUnitImage;
  static readonly applyDefaultAnimation = applyDefaultAnimation;
  static readonly getUnitStyles = getUnitStyles;
  static readonly getUnitAnimations = getUnitAnimations;

  /** The unit's sprite or skeleton. */
  readonly sprite: Node;
  private readonly additionalViews = new Map<AdditionalKind, UnitAdditionalView>();
  private readonly preview = new MergePreview(this);
  private readonly hand = new UnitInHand(this);
  private readonly points = new PointsBadge(this);
  /** Callbacks for the end of running animations. `settle`, which stops the animations, calls them too. */
  private readonly ends = new Set<() => void>();

  constructor(readonly unit: Unit) {
    super();
    const { minimalSize } = unitViewStyle;
    const { anchorX, anchorY } = getUnitStyles(unit);
    this.sprite = getUnitImage(unit);
    this.setContentSize(
      Math.max(this.sprite.width, minimalSize.width),
      Math.max(this.sprite.height, minimalSize.height),
    );
    this.setAnchorPoint(anchorX, anchorY);
    this.sprite.setPosition(this.width / 2, this.height / 2);
    this.addChild(this.sprite);
    this.fillSlots();
    for (const component of unit.components) ViewFactory(component, this);
    if (unit.prizes) this.runLater(1, () => this.showPrizeView());
    if (unit.points) this.points.show();
  }

  override onCleanup(): void {
    super.onCleanup();
    this.unit.findComponent(Grounded)?.remove(true);
    this.removeAdditionalViews();
    InfoView.Clear(this.unit);
  }

  override update(seconds: number): void {
    this.hand.update(seconds);
  }

  // ——— State ———

  /** Returns the skeleton of an animated unit. */
  getAnimation(): Spine | undefined {
    return this.sprite instanceof Spine ? this.sprite : undefined;
  }

  setImageOpacity(opacity: number): void {
    this.sprite.opacity = opacity;
  }

  /** Returns the position at rest within the cell's node. A large unit stands in the middle of all its cells. */
  getRestingPlace(): Point {
    return this.unit.findComponent(MultiCell)?.getCenter(mapStyle.cell) ?? { x: 0, y: 0 };
  }

  getCell(): Map2dCellView | undefined {
    return getMapView().getCell(LAYER_UNITS, this.unit.x, this.unit.y);
  }

  /** True while the unit's cell is on the screen, or the unit is being dragged. */
  isInSight(): boolean {
    return !!this.parent?.visible;
  }

  /** Calls back after some time, even if the view's own actions are stopped. */
  runLater(seconds: number, callback: () => void): void {
    this.sprite.runAfter(seconds, callback);
  }

  /** Returns a function for the end of an animation. It calls back once, at the latest when the animation stops. */
  whenDone(callback: () => void): () => void {
    const end = () => {
      if (this.ends.delete(end)) callback();
    };
    this.ends.add(end);
    return end;
  }

  // ——— Floating nodes ———

  /** Shows a floating node at its position in this view, replacing the previous one of this kind. */
  insertAdditionalView(kind: AdditionalKind, node: Node, instant = false): void {
    this.removeAdditionalView(kind);
    const view = new UnitAdditionalView(this, node, kind);
    this.additionalViews.set(kind, view);
    if (!this.isInHand()) view.show(undefined, instant);
  }

  getAdditionalView(kind: AdditionalKind): UnitAdditionalView | undefined {
    return this.additionalViews.get(kind);
  }

  removeAdditionalView(kind: AdditionalKind, callback?: () => void, instant = false): UnitAdditionalView | undefined {
    const view = this.additionalViews.get(kind);
    this.additionalViews.delete(kind);
    view?.remove(callback, instant);
    return view;
  }

  /** Called when the unit's cell enters or leaves the screen. */
  onCellSetVisible(visible: boolean): void {
    for (const view of this.additionalViews.values()) view.onCellSetVisible(visible);
  }

  /** Shows the unit's prizes in a bubble. `hasLeft` marks prizes that found no free cell. */
  showPrizeView(hasLeft = false): void {
    this.removeAdditionalView('prize');
    const bubble = createPrizeBubble(this, hasLeft);
    if (!bubble) return;
    bubble.setPosition(this.width / 2, this.height);
    this.insertAdditionalView('prize', bubble);
    quarvel.audio.playSound('@merge#url#prize_view_created_effect');
  }

  // ——— Taps ———

  handleClick(): void {
    if (this.unit.handleClick()) {
      InfoView.CloseInfo();
      return;
    }
    quarvel.audio.playSound('@main#url#click_effect');
    InfoView.SqueezeAndDisplay(this.unit);
  }

  /** Debug aid: removes the unit when Delete is pressed. */
  onDeletePressed(): void {
    const { unit } = this;
    if (!window.confirm(`Delete ${unit.code}?`)) return;
    unit.onDestruction();
    unit.remove(true);
    Game.currentGame?.fogs.updateBlockedGrounds();
  }

  /** Debug aid: adds an equal unit to the island when the view is clicked with "c" held. */
  onCopyPressed(): void {
    Game.currentGame?.addUnits(this.unit.create(this.unit.toRecord()));
  }

  /** Plays the opening of a chest or dish. The model has already removed the unit. */
  playAppearance(): void {
    this.vanish('@merge#json#appearance_json');
  }

  private fillSlots(): void {
    const { unit, sprite, preview, points } = this;
    const slots: Partial<UnitSlots> = {
      checkTouchInside: (touch) => this.isTouched(touch as Touch),
      onClickEvent: () => this.handleClick(),
      onDragStart: () => this.handleDragStart(),
      onDragMove: (touch) => this.hand.follow(touch as Touch),
      onDragEnd: () => this.handleDragEnd(),
      onAdd: () => this.playAddAnimation(),
      onDestruction: () => this.playDestruction(),
      onRemove: () => this.removeFromParent(),
      onMove: () => this.move(),
      onStartDidMerged: () => this.startDidMerged(),
      onDidMerged: () => this.didMerged(),
      onMerge: (cell) => this.merge(cell),
      onStartAnimateMerge: (target) => preview.start(target),
      onStopAnimateMerge: (target) => preview.stop(target),
      onSqueeze: (callback) => this.squeeze(callback),
      onSpawned: (source, index, options) => flyFromSource(this, { source, index, options }),
      onFogOpen: () => this.fogOpen(),
      onChangePrizes: (hasLeft) => this.showPrizeView(hasLeft),
      onMarkError: () => {
        sprite.color = COLORS.COLOR_RED.hex;
      },
      onMarkNormal: () => {
        sprite.color = COLORS.WHITE.hex;
      },
      onGetView: () => this,
      onShowPoints: () => points.show(),
      onHidePoints: () => points.hide(),
      onClaimPoints: (amount) => points.claim(amount),
    };
    for (const [name, slot] of Object.entries(slots))
      Object.assign(unit, { [name]: this.createListener(slot as (...args: unknown[]) => unknown) });
  }

  private isTouched(touch: Touch): boolean {
    if (!this.isDisplayed()) return false;
    const cells = this.unit.isMultiCell() ? 2 : 1;
    const { width, height } = mapStyle.cell;
    const cell = { width: cells * width, height: cells * height };
    return isInsideCellShape(this.convertToNodeSpace(touch.location), this, cell);
  }

  // ——— Drag and drop ———

  private isInHand(): boolean {
    return Game.currentGame?.map.dragging === this.unit;
  }

  private handleDragStart(): boolean {
    if (!this.unit.handleDragStart()) return false;
    InfoView.CloseInfo();
    for (const view of this.additionalViews.values()) view.hide();
    this.settle();
    this.replaceParentSamePlace(getMapView().animations);
    this.hand.pickUp();
    return true;
  }

  private handleDragEnd(): void {
    this.hand.letGo();
    this.sprite.color = COLORS.WHITE.hex;
    for (const view of this.additionalViews.values()) view.show();
    this.unit.handleDragEnd();
  }

  // ——— Moving and merging ———

  /** Ends all animations of the view and calls their pending callbacks. */
  private settle(): void {
    this.preview.forget();
    this.stopAllActions();
    this.visible = true;
    this.runAction(scaleTo(0.1, 1));
    for (const end of [...this.ends]) end();
  }

  /** Slides to the unit's cell, together with its floating nodes. */
  private move(): void {
    const cell = this.getCell();
    if (cell && cell !== this.parent) {
      const wasInSight = this.isInSight();
      this.replaceParentSamePlace(cell);
      if (!wasInSight) this.onCellSetVisible(cell.visible);
    }
    this.settle();
    const { x, y } = this.getRestingPlace();
    const company = timed(0.1, () => {
      for (const view of this.additionalViews.values()) view.updatePosition();
    });
    this.runAction(spawn(moveTo(0.1, x, y), company));
  }

  /** Moves to the cell where the merged unit will appear, and disappears. */
  private merge({ x, y }: Cell): void {
    this.settle();
    this.removeAdditionalViews();
    const cell = getMapView().getCell(LAYER_UNITS, x, y);
    if (cell && cell !== this.parent) this.replaceParentSamePlace(cell);
    this.runAction(sequence(ease(moveTo(0.2, 0, 0), easeIn(2)), removeSelf()));
  }

  private startDidMerged(): void {
    this.visible = false;
    const cell = this.getCell();
    if (cell) playOnce(cell, '@merge#json#merge_json').replaceParentSamePlace(getMapView().animations);
  }

  private didMerged(): void {
    this.setScale(0.5);
    this.runAction(sequence(show(), ease(scaleTo(0.3, 1.2), easeOut(2)), ease(scaleTo(0.2, 1), easeIn(2))));
  }

  // ——— Appearing and disappearing ———

  private playAddAnimation(): void {
    const cell = this.getCell();
    if (cell) playOnce(cell, '@buildable#json#buildable_above_json', { animation: 'animation_bonus', zOrder: 1 });
    this.visible = false;
    this.setScale(0.3);
    const sound = call(() => quarvel.audio.playSound('@merge#url#specialoffer_appearance_effect'));
    this.runAction(sequence(delay(0.3), sound, show(), scaleTo(0.4, 1.3), scaleTo(0.2, 1)));
  }

  private playDestruction(): void {
    this.unit.findComponent(Grounded)?.remove();
    this.vanish('@merge#json#destruction_json');
    quarvel.audio.playSound('@merge#url#unit_desturction_effect');
  }

  /** Shrinks away under an effect that outlives the view. */
  private vanish(effect: string): void {
    this.settle();
    this.removeAdditionalViews();
    if (this.parent) playOnce(this.parent, effect, this.getCenterPos());
    this.stopAllActions();
    this.runAction(sequence(ease(scaleTo(0.2, 1.3), easeIn(1)), ease(scaleTo(0.2, 0.5), easeOut(1)), removeSelf()));
  }

  /** Appears on land that the player has just won. */
  private fogOpen(): void {
    const pop = sequence(ease(scaleTo(0.2, 1.2), easeOut(2)), ease(scaleTo(0.3, 1), easeInOut(2)));
    this.visible = false;
    this.runAction(sequence(delay(openingWave.delayOf(this.unit)), show(), pop));
  }

  private squeeze(callback = noop): void {
    this.runAction(sequence(scaleTo(0.1, 1.1, 0.9), scaleTo(0.1, 1), call(this.whenDone(callback))));
  }

  private removeAdditionalViews(): void {
    for (const kind of [...this.additionalViews.keys()]) this.removeAdditionalView(kind);
  }
}
