import { Container } from 'pixi.js';
import type { Action } from '../actions/Action';
import { instant } from '../actions/instant';
import { NodeActions } from '../actions/NodeActions';
import { type Point, type Rect, roundEven, type Size } from '../geometry';
import { engineHooks } from '../hooks';
import { forgetListeners, listenersMoved } from '../input/nodeListeners';
import { FrameList } from '../time/FrameList';
import { stage } from '../time/stage';
import {
  type Axis,
  alignCoordinate,
  alignNode,
  type ByMode,
  type Coordinate,
  forMode,
  type Placement,
  placementOf,
} from './alignment';
import { boundingBox, boxWithin, restingPlaceIn, scaleOnScreen } from './bounds';
import { drawOverShadow } from './overShadow';
import { fromParent, fromWorld, toParent, toWorld } from './transform';

/** Slides a node out of the way and back (menus, side bars). */
export interface HideHandlerSlot {
  originalPosition?: Point;
  /** Called whenever the node has got a parent. */
  init?(): void;
}

const degree = Math.PI / 180;
const updated = new FrameList<Node>((node, seconds) => node.update(seconds));

/** Gives every node that asked for it its turn of the frame. */
export const updateNodes = (seconds: number): void => updated.run(seconds);

/**
 * Everything that is seen is a node: it has a place in its parent's space (whose origin is the parent's lower
 * left corner, y upwards), a size, children, and a life that begins and ends with its time in the scene.
 */
export class Node {
  name = '';
  tag = -1;
  /** The scale at rest of a node that pulses: its box is measured at this one. */
  baseScale?: number;
  baseScaleX?: number;
  baseScaleY?: number;
  /** The place at rest of a node that is moved for a while. */
  originalPosition?: Point;
  /** Where the node goes whenever it gets a parent. */
  alignment?: Placement;
  hideHandler?: HideHandlerSlot;
  /** Loaded bundles that go when the node is cleaned up. */
  nodeBundles?: string[];
  /** The bundles that a kind of node needs while it is in the scene. */
  listNodeBundles?(): string[];

  /** What the renderer draws for this node and all below it. */
  view: Container;
  /** The node's own picture. Without children it is the view itself; with children it stands among theirs. */
  readonly picture?: Container;
  /** Touches outside the node's rectangle don't reach its children. */
  readonly cutsTouches: boolean = false;

  private readonly childList: Node[] = [];
  private parentNode?: Node;
  private actions?: NodeActions;
  private cleanupCallbacks?: (() => void)[];
  private wantsUpdate = false;
  private isRunning = false;
  private runningSafe = false;
  private listenersStopped = false;
  private cropContainer?: Node | null;
  private _x = 0;
  private _y = 0;
  private _scaleX = 1;
  private _scaleY = 1;
  private _rotation = 0;
  private _skewX = 0;
  private _skewY = 0;
  private _width = 0;
  private _height = 0;
  private _anchorX = 0;
  private _anchorY = 0;
  private _zOrder = 0;
  private _visible = true;
  private _opacity = 255;
  private _color = 0xffffff;
  private _cascadeOpacity = true;
  private _cascadeColor = false;
  private _overShadow = false;
  private _listenersOverShadow = false;

  constructor(picture?: Container) {
    this.picture = picture;
    this.view = picture ?? new Container();
  }

  // Place and looks

  get x(): number {
    return this._x;
  }
  set x(x: number) {
    this._x = x;
    this.view.x = x;
  }
  get y(): number {
    return this._y;
  }
  set y(y: number) {
    this._y = y;
    this.view.y = -y;
  }
  setPosition(x: number, y: number): void {
    this._x = x;
    this._y = y;
    this.view.position.set(x, -y);
  }
  getPosition(): Point {
    return { x: this._x, y: this._y };
  }

  get scaleX(): number {
    return this._scaleX;
  }
  set scaleX(scale: number) {
    this.setScale(scale, this._scaleY);
  }
  get scaleY(): number {
    return this._scaleY;
  }
  set scaleY(scale: number) {
    this.setScale(this._scaleX, scale);
  }
  setScale(x: number, y = x): void {
    this._scaleX = x;
    this._scaleY = y;
    this.view.scale.set(x, y);
  }

  /** Degrees, clockwise. */
  get rotation(): number {
    return this._rotation;
  }
  set rotation(degrees: number) {
    this._rotation = degrees;
    this.view.rotation = degrees * degree;
  }
  get skewX(): number {
    return this._skewX;
  }
  set skewX(degrees: number) {
    this._skewX = degrees;
    this.view.skew.x = degrees * degree;
  }
  get skewY(): number {
    return this._skewY;
  }
  set skewY(degrees: number) {
    this._skewY = degrees;
    this.view.skew.y = degrees * degree;
  }

  get width(): number {
    return this._width;
  }
  get height(): number {
    return this._height;
  }
  setContentSize(width: number, height: number): void {
    this._width = width;
    this._height = height;
    this.placePivot();
  }
  get anchorX(): number {
    return this._anchorX;
  }
  get anchorY(): number {
    return this._anchorY;
  }
  setAnchorPoint(x: number, y: number): void {
    this._anchorX = x;
    this._anchorY = y;
    this.placePivot();
  }

  get visible(): boolean {
    return this._visible;
  }
  set visible(visible: boolean) {
    this._visible = visible;
    this.view.visible = visible;
  }
  /** From 0, unseen, to 255. */
  get opacity(): number {
    return this._opacity;
  }
  set opacity(opacity: number) {
    this._opacity = opacity;
    this.paint();
  }
  /** Multiplied with the picture, 0xrrggbb. */
  get color(): number {
    return this._color;
  }
  set color(color: number) {
    this._color = color;
    this.paint();
  }
  /** Do the children fade with the node? */
  get cascadeOpacity(): boolean {
    return this._cascadeOpacity;
  }
  set cascadeOpacity(cascade: boolean) {
    this._cascadeOpacity = cascade;
    this.paint();
  }
  /** Do the children take the node's colour? */
  get cascadeColor(): boolean {
    return this._cascadeColor;
  }
  set cascadeColor(cascade: boolean) {
    this._cascadeColor = cascade;
    this.paint();
  }

  // Family

  get parent(): Node | undefined {
    return this.parentNode;
  }
  get children(): readonly Node[] {
    return this.childList;
  }
  /** Children with a higher order are drawn later, those below zero behind the node's own picture. */
  get zOrder(): number {
    return this._zOrder;
  }
  set zOrder(order: number) {
    if (order === this._zOrder) return;
    this._zOrder = order;
    const parent = this.parentNode;
    if (!parent) return;
    parent.childList.splice(parent.childList.indexOf(this), 1);
    parent.view.removeChild(this.view);
    parent.insert(this);
  }

  addChild(node: Node, zOrder = node._zOrder): void {
    if (node.parentNode) throw new Error(`The node ${node.name} has a parent already`);
    node._zOrder = zOrder;
    node.parentNode = this;
    this.insert(node);
    if (this.isRunning) {
      node.onEnter();
      if (this.runningSafe) node.onEnterTransitionDidFinish();
    }
    if (node.alignment) node.setPositionRound(node.alignment);
    node.hideHandler?.init?.();
  }

  /** Takes a child out: for good, or (without clean-up) with its actions and listeners alive, to be added elsewhere. */
  removeChild(node: Node, { cleanup = true } = {}): void {
    if (node.parentNode !== this) return;
    if (node.isRunning) {
      node.onExitTransitionDidStart();
      node.onExit();
    }
    if (cleanup) node.onCleanup();
    if (node.parentNode !== this) return;
    node.parentNode = undefined;
    this.childList.splice(this.childList.indexOf(node), 1);
    this.view.removeChild(node.view);
    listenersMoved();
  }
  removeAllChildren(): void {
    for (const child of [...this.childList]) this.removeChild(child);
  }
  removeFromParent(options?: { cleanup?: boolean }): void {
    this.parentNode?.removeChild(this, options);
  }
  getChildByName(name: string): Node | undefined {
    return this.childList.find((child) => child.name === name);
  }

  // Life

  /** In the running scene. */
  get running(): boolean {
    return this.isRunning;
  }
  isRunningSafe(): boolean {
    return this.runningSafe && this.isRunning;
  }

  onEnter(): void {
    this.isRunning = true;
    for (const child of [...this.childList]) if (!child.isRunning) child.onEnter();
    this.actions?.resume();
    if (this.wantsUpdate) updated.add(this);
    drawOverShadow.entered(this);
  }

  onEnterTransitionDidFinish(): void {
    this.listenersStopped = false;
    this.runningSafe = true;
    for (const child of [...this.childList]) if (!child.runningSafe) child.onEnterTransitionDidFinish();
    if (this.listNodeBundles && !this.nodeBundles) {
      this.nodeBundles = this.listNodeBundles() ?? [];
      engineHooks.loadNodeBundles(this.nodeBundles);
    }
  }

  onExitTransitionDidStart(): void {
    this.listenersStopped = true;
    this.runningSafe = false;
    this.cropContainer = undefined;
    for (const child of [...this.childList]) child.onExitTransitionDidStart();
  }

  onExit(): void {
    this.isRunning = false;
    this.actions?.pause();
    updated.delete(this);
    drawOverShadow.left(this);
    for (const child of [...this.childList]) child.onExit();
  }

  /** The end of the node's life: what it registered goes, its listeners stay silent for good. */
  onCleanup(): void {
    this.listenersStopped = true;
    this.runningSafe = false;
    this.runCleanupCallbacks();
    this.actions?.stopAll();
    this.unscheduleUpdate();
    forgetListeners(this);
    for (const child of [...this.childList]) child.onCleanup();
    if (!this.nodeBundles) return;
    engineHooks.releaseNodeBundles(this.nodeBundles);
    this.nodeBundles = undefined;
  }

  /** A wrapper for a model's slot: it does nothing while the node is off the scene, and never again after its clean-up. */
  createListener<A extends unknown[], R>(callback: (this: this, ...args: A) => R): (...args: A) => R | undefined {
    let node: this | undefined = this;
    let call: typeof callback | undefined = callback;
    this.registerCleanupCallback(() => {
      node = undefined;
      call = undefined;
    });
    return (...args) => (node && !node.listenersStopped ? call?.apply(node, args) : undefined);
  }

  /** A holder that lets go of its value when the node is cleaned up. */
  cleanableValue<T>(value: T): T extends undefined | null | false | 0 | '' ? T : { value?: T };
  cleanableValue<T>(value: T): T | { value?: T } {
    if (!value) return value;
    const holder: { value?: T } = { value };
    this.registerCleanupCallback(() => {
      holder.value = undefined;
    });
    return holder;
  }

  registerCleanupCallback(callback: () => void): void {
    this.cleanupCallbacks ??= [];
    this.cleanupCallbacks.push(callback);
  }

  runCleanupCallbacks(): void {
    const callbacks = this.cleanupCallbacks;
    if (!callbacks) return;
    this.cleanupCallbacks = undefined;
    for (const callback of callbacks) callback();
  }

  /** Makes the node known in a style table, so that others can fly things to it while it lives. */
  registerTarget(holder: object, key = 'target'): void {
    const targets = holder as Record<string, unknown>;
    targets[key] = this;
    this.registerCleanupCallback(() => {
      if (targets[key] === this) delete targets[key];
    });
  }

  // Actions and frames

  runAction(action: Action): Action {
    this.actions ??= new NodeActions(this);
    this.actions.run(action);
    return action;
  }
  stopAction(action: Action): void {
    this.actions?.stop(action);
  }
  stopActionByTag(tag: number): void {
    const action = this.getActionByTag(tag);
    if (action) this.stopAction(action);
  }
  getActionByTag(tag: number): Action | undefined {
    return this.actions?.find(tag);
  }
  stopAllActions(): void {
    this.actions?.stopAll();
  }
  get numberOfRunningActions(): number {
    return this.actions?.count ?? 0;
  }

  /** Runs a callback at the node's next action step. */
  runAsync(callback: () => void): void {
    this.runAction(instant(callback));
  }
  setVisibleAsync(visible: boolean, target: Node = this): void {
    this.runAsync(() => {
      target.visible = visible;
    });
  }

  scheduleUpdate(): void {
    this.wantsUpdate = true;
    if (this.isRunning) updated.add(this);
  }
  unscheduleUpdate(): void {
    this.wantsUpdate = false;
    updated.delete(this);
  }
  /** Called every frame once `scheduleUpdate` has asked for it. */
  update(_seconds: number): void {}

  // Spaces

  convertToNodeSpace(worldPoint: Point): Point {
    return fromWorld(this, worldPoint);
  }
  convertToWorldSpace(point: Point): Point {
    return toWorld(this, point);
  }
  convertToParentSpace(point: Point): Point {
    return toParent(this, point);
  }
  convertFromParentSpace(point: Point): Point {
    return fromParent(this, point);
  }

  // Alignment and boxes

  /** Puts the node on whole units. Records are measured in the parent, now or as soon as there is one. */
  setPositionRound(x: ByMode<Coordinate>, y: ByMode<Coordinate>): void;
  setPositionRound(placement: ByMode<Placement>): void;
  setPositionRound(x: ByMode<Coordinate | Placement>, y?: ByMode<Coordinate>): void {
    const placement = placementOf(x, y);
    const place = alignNode(this, placement);
    if (place) this.setPosition(place.x, place.y);
    else this.alignment = placement;
  }
  /** The place that `setPositionRound` would give; unresolved while it depends on a parent that isn't there. */
  calculatePositionRound(x: ByMode<Coordinate>, y: ByMode<Coordinate>): Placement;
  calculatePositionRound(placement: ByMode<Placement>): Placement;
  calculatePositionRound(x: ByMode<Coordinate | Placement>, y?: ByMode<Coordinate>): Placement {
    const placement = placementOf(x, y);
    return alignNode(this, placement) ?? placement;
  }
  calculateCoordinate(coordinate: Coordinate, axis: Axis, size: number): number {
    return alignCoordinate(this, coordinate, axis, size);
  }

  /** An anchor that falls on a whole unit of the node. */
  setAnchorPoint2(x = 0.5, y = 0.5): void {
    const snap = (anchor: number, size: number) =>
      size > 0 ? Math.round(size * anchor) / size : Math.round(size * anchor);
    this.setAnchorPoint(snap(x, this._width), snap(y, this._height));
  }
  /** A size of even numbers, so that the middle falls on a whole unit. */
  setContentSize2(size: ByMode<Size>): void;
  setContentSize2(width: number, height: number): void;
  setContentSize2(width: ByMode<Size> | number, height = 0): void {
    const size = typeof width === 'number' ? { width, height } : forMode(width);
    this.setContentSize(roundEven(size.width), roundEven(size.height));
  }
  setScale2(scale: ByMode<number>): void {
    this.setScale(forMode(scale));
  }

  getBoundingBox(): Rect {
    return boundingBox(this);
  }
  /** The box of the resting node, measured in the running scene. */
  getGlobalBoundingBox(box?: Rect, parent = this.parentNode): Rect {
    const scene = stage.scene;
    return boxWithin(scene ? engineHooks.sceneContent(scene) : this, this, parent, box);
  }
  getCenterPos(): Point {
    const { x, y, width, height } = boundingBox(this);
    return { x: Math.round(x + width / 2), y: Math.round(y + height / 2) };
  }
  /** Where another node rests, measured in this node's parent. */
  getRelativeCoordinates(node: Node): Point {
    return restingPlaceIn(this.parentNode, node);
  }
  /** The scale that keeps the node's size on screen below another parent. */
  adjustScaleTo(parent: Node): number {
    return scaleOnScreen(this) / scaleOnScreen(parent);
  }

  replaceParent(parent: Node): void {
    this.removeFromParent({ cleanup: false });
    parent.addChild(this);
  }
  /** Moves below another parent without a visible jump. */
  replaceParentSamePlace(parent: Node, { keepScale = false } = {}): void {
    if (keepScale) this.setScale(this.adjustScaleTo(parent));
    const world = this.parentNode ? toWorld(this.parentNode, this.getPosition()) : this.getPosition();
    const place = fromWorld(parent, world);
    this.replaceParent(parent);
    this.setPosition(place.x, place.y);
  }

  /** Is nothing hidden from here to the root? */
  isDisplayed(): boolean {
    for (let node: Node | undefined = this; node; node = node.parentNode) if (!node._visible) return false;
    return true;
  }
  hasTouch(touch: { location: Point }): boolean {
    if (!this._visible) return false;
    const { x, y } = fromWorld(this, touch.location);
    return x >= 0 && y >= 0 && x <= this._width && y <= this._height;
  }
  /** The scroll view around the node, if there is one. */
  getCropContainer(): Node | undefined {
    if (this.cropContainer === undefined) {
      const container = engineHooks.isCropContainer(this) ? this : this.parentNode?.getCropContainer();
      this.cropContainer = container ?? null;
    }
    return this.cropContainer ?? undefined;
  }

  // All below

  /** Every descendant, parents first; `depth` 1 confines it to the children. */
  runForAllChildren(callback: (node: Node) => void, { selfRun = false, depth = Number.POSITIVE_INFINITY } = {}): void {
    if (selfRun) callback(this);
    if (depth <= 0) return;
    for (const child of [...this.childList]) child.runForAllChildren(callback, { selfRun: true, depth: depth - 1 });
  }
  /** The node and every descendant, the last child first. */
  performRecursive(callback: (node: Node) => void): void {
    callback(this);
    for (const child of [...this.childList].reverse()) child.performRecursive(callback);
  }
  setCascadeOpacityEnabledRecursively(cascade: boolean): void {
    this.performRecursive((node) => {
      node.cascadeOpacity = cascade;
    });
  }
  setRecCascadeColorEnabled(): void {
    this.performRecursive((node) => {
      node.cascadeColor = true;
    });
  }

  // Above the shadow of the windows

  get overShadow(): boolean {
    return this._overShadow;
  }
  get listenersOverShadow(): boolean {
    return this._listenersOverShadow;
  }
  /** Draws the node above the shadow that windows cast on the scene, and lets it take touches there. */
  setOverShadow(flag: boolean): void {
    if (flag === this._overShadow) return;
    this._overShadow = flag;
    drawOverShadow.changed(this);
    this.setListenersOverShadow(flag);
    listenersMoved();
  }
  /** Only lets the node take touches above the shadow. */
  setListenersOverShadow(flag: boolean): void {
    if (flag === this._listenersOverShadow) return;
    this._listenersOverShadow = flag;
    listenersMoved();
  }

  // Inside

  private insert(node: Node): void {
    const list = this.childList;
    let place = list.length;
    while (place > 0 && list[place - 1]!._zOrder > node._zOrder) place--;
    this.makeRoomForChildren();
    list.splice(place, 0, node);
    this.view.addChildAt(node.view, this.picture && node._zOrder >= 0 ? place + 1 : place);
    listenersMoved();
  }

  /** A picture can't hold children: they and the picture get a view in common. */
  private makeRoomForChildren(): void {
    const { picture } = this;
    if (!picture || this.view !== picture) return;
    const view = new Container();
    const place = picture.parent?.children.indexOf(picture) ?? -1;
    const above = picture.parent;
    if (above) above.removeChild(picture);
    view.addChild(picture);
    if (above) above.addChildAt(view, place);
    picture.setFromMatrix(identity);
    picture.pivot.set(0);
    picture.visible = true;
    this.view = view;
    this.setPosition(this._x, this._y);
    this.setScale(this._scaleX, this._scaleY);
    this.rotation = this._rotation;
    view.skew.set(this._skewX * degree, this._skewY * degree);
    view.visible = this._visible;
    this.placePivot();
    this.paint();
    this.viewMade();
    if (this.isRunning) drawOverShadow.viewChanged(this, picture);
  }

  /** The picture stands in a view of its own from now on, below the first child. */
  protected viewMade(): void {}

  private placePivot(): void {
    this.view.pivot.set(this._anchorX * this._width, -this._anchorY * this._height);
  }

  private paint(): void {
    const { view, picture } = this;
    const alpha = Math.min(1, Math.max(0, this._opacity / 255));
    if (!picture || picture === view) {
      view.alpha = picture || this._cascadeOpacity ? alpha : 1;
      view.tint = picture || this._cascadeColor ? this._color : 0xffffff;
      return;
    }
    view.alpha = this._cascadeOpacity ? alpha : 1;
    picture.alpha = this._cascadeOpacity ? 1 : alpha;
    view.tint = this._cascadeColor ? this._color : 0xffffff;
    picture.tint = this._cascadeColor ? 0xffffff : this._color;
  }
}

const identity = new Container().localTransform;
