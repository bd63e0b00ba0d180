import type { Action } from '../actions/Action';
import { delay } from '../actions/delay';
import { instant } from '../actions/instant';
import { NodeActions } from '../actions/NodeActions';
import { sequence } from '../actions/sequence';
import { type Point, type Rect, roundEven, type Size } from '../geometry';
import { engineHooks } from '../hooks';
import { forgetListeners } from '../input/ListenerList';
import { FrameList } from '../time/FrameList';
import { stage } from '../time/stage';
import { Appearance } from './Appearance';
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
import { overShadowNodes } from './overShadowNodes';
import { fromParent, fromWorld, toWorld } from './transform';
import { treeOrder } from './treeOrder';

/** Moves a node out of sight and back, for example a menu or a side bar. */
export interface HideHandlerSlot {
  originalPosition?: Point;
  /** Called whenever the node gets a parent. */
  init?(): void;
}

const updated = new FrameList<Node>((node, seconds) => node.update(seconds));

/** Calls `update` of every node that has asked for it. */
export const updateNodes = (seconds: number): void => updated.run(seconds);

/**
 * Base of everything visible. A node has a position in its parent's space (origin at the parent's lower left corner, y
 * upwards), a size and children. Its timers and listeners run only while it is in the scene.
 */
export class Node extends Appearance {
  /** Wraps a method so that it does nothing outside the scene. */
  static listener<T extends Node, A extends unknown[], R>(method: (this: T, ...args: A) => R) {
    return function (this: T, ...args: A): R | undefined {
      return this.stopListeners ? undefined : method.apply(this, args);
    };
  }

  name = '';
  tag = -1;
  /** Scale of a pulsing node at rest; its bounding box uses it. */
  baseScale?: number;
  baseScaleX?: number;
  baseScaleY?: number;
  /** Position at rest of a node that is moved temporarily. */
  originalPosition?: Point;
  /** Position relative to the parent, applied whenever the node gets one. */
  alignment?: Placement;
  hideHandler?: HideHandlerSlot;
  /** Returns the bundles that a kind of node needs while it is in the scene. */
  listNodeBundles?(): string[];
  /** The loaded bundles. They are released when the node is cleaned up. */
  nodeBundles?: string[];
  /** True when touches outside the node's rectangle don't reach its children. */
  readonly cutsTouches: boolean = false;
  /** True outside the scene and while leaving it. Callbacks of `createListener` are then ignored. */
  stopListeners = false;

  private readonly childList: Node[] = [];
  private parentNode?: Node;
  private order = 0;
  private isRunning = false;
  private runningSafe = false;
  private wantsUpdate = false;
  private actions?: NodeActions;
  private cleanupCallbacks?: (() => void)[];
  /** `null` when there is none; undefined before the first request. */
  private cropContainer?: Node | null;
  private isOverShadow = false;
  private hearsOverShadow = false;

  // Parent and children

  get parent(): Node | undefined {
    return this.parentNode;
  }
  get children(): readonly Node[] {
    return this.childList;
  }

  /** Children with a higher order are drawn later, those below zero behind the node's own texture. */
  get zOrder(): number {
    return this.order;
  }
  set zOrder(order: number) {
    if (order === this.order) return;
    this.order = order;
    const parent = this.parentNode;
    if (!parent) return;
    parent.childList.splice(parent.childList.indexOf(this), 1);
    parent.view.removeChild(this.view);
    parent.insert(this);
  }

  addChild(node: Node, zOrder = node.order): void {
    if (node.parentNode) {
      engineHooks.report(new Error(`${node.constructor.name} is added to a second parent`));
      node.removeFromParent({ cleanup: false });
    }
    node.order = zOrder;
    node.parentNode = this;
    this.insert(node);
    if (this.isRunning) {
      node.onEnter();
      if (this.runningSafe) node.onEnterTransitionDidFinish();
    }
    if (node.alignment) node.setPositionRound(node.alignment);
    node.hideHandler?.init?.();
  }

  /** Adds a child at a distance from this node's middle. */
  put(node: Node, { x = 0, y = 0 }: Partial<Point> = {}, zOrder = node.order): void {
    node.setPositionRound(this.width / 2 + x, this.height / 2 + y);
    this.addChild(node, zOrder);
  }

  /** Removes a child. Without clean-up, its actions and listeners survive, so that it can be added elsewhere. */
  removeChild(node: Node, { cleanup = true } = {}): void {
    if (node.parentNode !== this) return;
    if (node.isRunning) {
      node.onExitTransitionDidStart();
      node.onExit();
    }
    if (cleanup) node.onCleanup();
    // A callback of the child may have removed it already.
    if (node.parentNode !== this) return;
    node.parentNode = undefined;
    this.childList.splice(this.childList.indexOf(node), 1);
    this.view.removeChild(node.view);
    treeOrder.version++;
  }
  removeAllChildren(): void {
    for (const child of [...this.childList]) this.removeChild(child);
  }
  removeFromParent(options?: { cleanup?: boolean }): void {
    this.parentNode?.removeChild(this, options);
  }

  replaceParent(parent: Node): void {
    this.removeFromParent({ cleanup: false });
    parent.addChild(this);
  }
  /** Changes the parent without a visible jump. `keepScale` also keeps the size on the screen. */
  replaceParentSamePlace(parent: Node, { keepScale = false } = {}): void {
    if (keepScale) this.setScale(this.adjustScaleTo(parent));
    const place = fromWorld(parent, this.parentNode ? toWorld(this.parentNode, this.getPosition()) : this);
    this.replaceParent(parent);
    this.setPosition(place.x, place.y);
  }

  /** Calls back for every descendant, parents first. `depth` 1 limits it to the children. */
  runForAllChildren(callback: (node: Node) => void, { selfRun = false, depth = Number.POSITIVE_INFINITY } = {}): void {
    if (selfRun) callback(this);
    if (depth <= 0) return;
    for (const child of [...this.childList]) child.runForAllChildren(callback, { selfRun: true, depth: depth - 1 });
  }
  /** Calls back for the node and every descendant, the last child first. */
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

  // Life cycle. Overrides call `super` first.

  /** True in the running scene. */
  get running(): boolean {
    return this.isRunning;
  }
  /** True in the running scene, except while entering or leaving it. */
  isRunningSafe(): boolean {
    return this.runningSafe && this.isRunning;
  }

  onEnter(): void {
    this.isRunning = true;
    for (const child of [...this.childList]) if (!child.isRunning) child.onEnter();
    this.actions?.resume();
    if (this.wantsUpdate) updated.add(this);
    overShadowNodes.entered(this);
  }

  onEnterTransitionDidFinish(): void {
    this.stopListeners = false;
    this.runningSafe = true;
    for (const child of [...this.childList]) if (!child.runningSafe) child.onEnterTransitionDidFinish();
    if (!this.listNodeBundles || this.nodeBundles) return;
    this.nodeBundles = this.listNodeBundles() ?? [];
    engineHooks.loadNodeBundles(this.nodeBundles);
  }

  onExitTransitionDidStart(): void {
    this.stopListeners = true;
    this.runningSafe = false;
    this.cropContainer = undefined;
    for (const child of [...this.childList]) child.onExitTransitionDidStart();
  }

  onExit(): void {
    this.isRunning = false;
    this.actions?.pause();
    updated.delete(this);
    overShadowNodes.left(this);
    for (const child of [...this.childList]) child.onExit();
  }

  /** Called when the node is removed for good. Releases everything that it has registered. */
  onCleanup(): void {
    this.stopListeners = true;
    this.runningSafe = false;
    this.runCleanupCallbacks();
    this.stopAllActions();
    this.unscheduleUpdate();
    forgetListeners(this);
    this.freeOwnView();
    for (const child of [...this.childList]) child.onCleanup();
    if (!this.nodeBundles) return;
    engineHooks.releaseNodeBundles(this.nodeBundles);
    this.nodeBundles = undefined;
  }

  /**
   * Creates a callback for a model's slot. It only works while the node is in the scene, and never after the node's
   * clean-up.
   */
  createListener<A extends unknown[], R>(callback: (this: this, ...args: A) => R): (...args: A) => R | undefined {
    let node: this | undefined = this;
    let call: typeof callback | undefined = callback;
    this.registerCleanupCallback(() => {
      node = undefined;
      call = undefined;
    });
    return (...args) => (node && !node.stopListeners ? call?.apply(node, args) : undefined);
  }

  /** Returns a holder that drops its value when the node is cleaned up; undefined for no value. */
  cleanableValue<T extends object>(value: T): { value?: T };
  cleanableValue<T extends object>(value?: T): { value?: T } | undefined;
  cleanableValue<T extends object>(value?: T): { value?: T } | undefined {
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
    const callbacks = this.cleanupCallbacks ?? [];
    this.cleanupCallbacks = undefined;
    for (const callback of callbacks) {
      try {
        callback();
      } catch (error) {
        engineHooks.report(error as Error);
      }
    }
  }

  /** Stores the node in a record while it exists, so that other code can animate things towards it. */
  registerTarget(holder: object, key = 'target'): void {
    const targets = holder as Record<string, unknown>;
    targets[key] = this;
    this.registerCleanupCallback(() => {
      if (targets[key] === this) delete targets[key];
    });
  }

  // Actions

  runAction<A extends Action>(action: A): A {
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
  /** Runs a callback after some seconds, unless the node's actions are stopped before. */
  runAfter(seconds: number, callback: () => void): void {
    this.runAction(sequence(delay(seconds), instant(callback)));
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
  /** Called every frame after `scheduleUpdate`. */
  update(_seconds: number): void {}

  // Coordinates

  convertToNodeSpace(worldPoint: Point): Point {
    return fromWorld(this, worldPoint);
  }
  convertToWorldSpace(point: Point): Point {
    return toWorld(this, point);
  }
  convertFromParentSpace(point: Point): Point {
    return fromParent(this, point);
  }

  /** Sets the position in whole units. Alignments refer to the parent, and wait for one if necessary. */
  setPositionRound(x: ByMode<Coordinate>, y: ByMode<Coordinate>): void;
  setPositionRound(placement: ByMode<Placement>): void;
  setPositionRound(x: ByMode<Coordinate | Placement>, y?: ByMode<Coordinate>): void {
    const placement = placementOf(x, y);
    const place = alignNode(this, placement);
    if (place) this.setPosition(place.x, place.y);
    else this.alignment = placement;
  }
  /**
   * Returns the position that `setPositionRound` would set. It stays unresolved while it depends on a missing parent.
   */
  calculatePositionRound(x: ByMode<Coordinate>, y: ByMode<Coordinate>): Placement;
  calculatePositionRound(placement: ByMode<Placement>): Placement;
  calculatePositionRound(x: ByMode<Coordinate | Placement>, y?: ByMode<Coordinate>): Placement {
    const placement = placementOf(x, y);
    return alignNode(this, placement) ?? placement;
  }
  calculateCoordinate(coordinate: Coordinate, axis: Axis, size: number): number {
    return alignCoordinate(this, coordinate, axis, size);
  }

  /** Sets the anchor to a whole unit of the node, if the node has a size. */
  setAnchorPoint2(x = 0.5, y = 0.5): void {
    const snap = (anchor: number, size: number) => (size > 0 ? Math.round(size * anchor) / size : anchor);
    this.setAnchorPoint(snap(x, this.width), snap(y, this.height));
  }
  /** Sets an even size, so that the middle is a whole unit. */
  setContentSize2(width: number, height: number): void;
  setContentSize2(size: ByMode<Size>): void;
  setContentSize2(first: ByMode<Size> | number, height = 0): void {
    const size = typeof first === 'number' ? { width: first, height } : forMode(first);
    this.setContentSize(roundEven(size.width), roundEven(size.height));
  }
  setScale2(scale: ByMode<number>): void {
    this.setScale(forMode(scale));
  }
  /** Centres the node in a new one of the given size and returns the new one. */
  applyStyles({ size }: { size?: ByMode<Size> }): Node {
    const frame = new Node();
    if (size) frame.setContentSize2(size);
    this.setPosition(frame.width / 2, frame.height / 2);
    frame.addChild(this);
    return frame;
  }

  /** Returns the rectangle around the node at rest, in its parent's space. */
  getBoundingBox(): Rect {
    return boundingBox(this);
  }
  /** Returns the same rectangle, or another one in the parent's space, with its corner in scene coordinates. */
  getGlobalBoundingBox(box?: Rect, parent = this.parentNode): Rect {
    const content = stage.scene && engineHooks.sceneContent(stage.scene);
    return boxWithin(content, this, parent, box);
  }
  getCenterPos(): Point {
    const { x, y, width, height } = boundingBox(this);
    return { x: Math.round(x + width / 2), y: Math.round(y + height / 2) };
  }
  /** Returns the rest position of another node in the space of this node's parent. */
  getRelativeCoordinates(node: Node): Point {
    return restingPlaceIn(this.parentNode, node);
  }
  /** Returns the scale that keeps the node's size on the screen below another parent. */
  adjustScaleTo(parent: Node): number {
    return scaleOnScreen(this) / scaleOnScreen(parent);
  }

  /** True when the node and all ancestors are visible. */
  isDisplayed(): boolean {
    for (let node: Node | undefined = this; node; node = node.parentNode) if (!node.visible) return false;
    return true;
  }
  hasTouch(touch: { location: Point }): boolean {
    if (!this.visible) return false;
    const { x, y } = fromWorld(this, touch.location);
    return x >= 0 && y >= 0 && x <= this.width && y <= this.height;
  }
  /** Returns the scroll view around the node, if any. */
  getCropContainer(): Node | undefined {
    if (this.cropContainer === undefined || !this.isRunning) {
      const container = engineHooks.isCropContainer(this) ? this : this.parentNode?.getCropContainer();
      this.cropContainer = container ?? null;
    }
    return this.cropContainer ?? undefined;
  }

  // Drawing above the shadow that dims the scene below windows

  get overShadow(): boolean {
    return this.isOverShadow;
  }
  /** Draws the node and its descendants above the shadow, where they can also be touched. */
  setOverShadow(flag: boolean): void {
    if (flag === this.isOverShadow) return;
    this.isOverShadow = flag;
    if (this.isRunning) overShadowNodes.marked(this);
    this.setListenersOverShadow(flag);
    treeOrder.version++;
  }
  get listenersOverShadow(): boolean {
    return this.hearsOverShadow;
  }
  /** Makes the node touchable above the shadow without drawing it there. */
  setListenersOverShadow(flag: boolean): void {
    if (flag === this.hearsOverShadow) return;
    this.hearsOverShadow = flag;
    treeOrder.version++;
  }

  private insert(node: Node): void {
    const list = this.childList;
    let place = list.length;
    while (place > 0 && list[place - 1]!.order > node.order) place--;
    list.splice(place, 0, node);
    this.viewForChildren().addChildAt(node.view, this.ownView && node.order >= 0 ? place + 1 : place);
    treeOrder.version++;
  }
}
