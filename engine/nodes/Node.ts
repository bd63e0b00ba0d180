import type { Action } from '../actions/Action';
import { instant } from '../actions/instant';
import { NodeActions } from '../actions/NodeActions';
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

/** Slides a node out of the way and back (menus, side bars). */
export interface HideHandlerSlot {
  originalPosition?: Point;
  /** Called whenever the node has got a parent. */
  init?(): void;
}

const updated = new FrameList<Node>((node, seconds) => node.update(seconds));

/** Gives every node that asked for it its turn of the frame. */
export const updateNodes = (seconds: number): void => updated.run(seconds);

/**
 * Everything that is seen is a node: it has a place in its parent's space (whose origin is the parent's lower
 * left corner, y upwards), a size, children, and a life that begins and ends with its time in the scene.
 */
export class Node extends Appearance {
  /** Wraps a method: it does nothing while its node is off the scene. */
  static listener<T extends Node, A extends unknown[], R>(method: (this: T, ...args: A) => R) {
    return function (this: T, ...args: A): R | undefined {
      return this.stopListeners ? undefined : method.apply(this, args);
    };
  }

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
  /** The bundles that a kind of node needs while it is in the scene. */
  listNodeBundles?(): string[];
  /** Those that were loaded for it; they are released when the node is cleaned up. */
  nodeBundles?: string[];
  /** Touches outside the node's rectangle don't reach its children. */
  readonly cutsTouches: boolean = false;
  /** Off the scene, or on the way out: models that call the node aren't heard. */
  stopListeners = false;

  private readonly childList: Node[] = [];
  private parentNode?: Node;
  private order = 0;
  private isRunning = false;
  private runningSafe = false;
  private wantsUpdate = false;
  private actions?: NodeActions;
  private cleanupCallbacks?: (() => void)[];
  /** `null` when there is none; unknown until somebody asks. */
  private cropContainer?: Node | null;
  private isOverShadow = false;
  private hearsOverShadow = false;

  // The family

  get parent(): Node | undefined {
    return this.parentNode;
  }
  get children(): readonly Node[] {
    return this.childList;
  }

  /** Children with a higher order are drawn later, those below zero behind the node's own picture. */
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

  /** Takes a child out: for good, or (without clean-up) with its actions and listeners alive, to be added elsewhere. */
  removeChild(node: Node, { cleanup = true } = {}): void {
    if (node.parentNode !== this) return;
    if (node.isRunning) {
      node.onExitTransitionDidStart();
      node.onExit();
    }
    if (cleanup) node.onCleanup();
    // Its own callbacks may have taken it out already.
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
  /** Moves below another parent without a visible jump; with `keepScale` the size on screen stays too. */
  replaceParentSamePlace(parent: Node, { keepScale = false } = {}): void {
    if (keepScale) this.setScale(this.adjustScaleTo(parent));
    const place = fromWorld(parent, this.parentNode ? toWorld(this.parentNode, this.getPosition()) : this);
    this.replaceParent(parent);
    this.setPosition(place.x, place.y);
  }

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

  // Its life. Who overrides one of these calls `super` first.

  /** In the running scene. */
  get running(): boolean {
    return this.isRunning;
  }
  /** In the running scene, and neither on the way in nor on the way out. */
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

  /** Removed for good: what the node registered goes, and what it made with `createListener` stays silent. */
  onCleanup(): void {
    this.stopListeners = true;
    this.runningSafe = false;
    this.runCleanupCallbacks();
    this.stopAllActions();
    this.unscheduleUpdate();
    forgetListeners(this);
    this.freePicture();
    for (const child of [...this.childList]) child.onCleanup();
    if (!this.nodeBundles) return;
    engineHooks.releaseNodeBundles(this.nodeBundles);
    this.nodeBundles = undefined;
  }

  /** Fills a model's slot: the callback is heard while the node is in the scene, and never again after its clean-up. */
  createListener<A extends unknown[], R>(callback: (this: this, ...args: A) => R): (...args: A) => R | undefined {
    let node: this | undefined = this;
    let call: typeof callback | undefined = callback;
    this.registerCleanupCallback(() => {
      node = undefined;
      call = undefined;
    });
    return (...args) => (node && !node.stopListeners ? call?.apply(node, args) : undefined);
  }

  /** A holder that lets go of its value when the node is cleaned up. What is nothing needs no holder. */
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

  /** Makes the node known in a style table while it lives, so that others can fly things to it. */
  registerTarget(holder: object, key = 'target'): void {
    const targets = holder as Record<string, unknown>;
    targets[key] = this;
    this.registerCleanupCallback(() => {
      if (targets[key] === this) delete targets[key];
    });
  }

  // What it does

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

  // Where it is

  convertToNodeSpace(worldPoint: Point): Point {
    return fromWorld(this, worldPoint);
  }
  convertToWorldSpace(point: Point): Point {
    return toWorld(this, point);
  }
  convertFromParentSpace(point: Point): Point {
    return fromParent(this, point);
  }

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

  /** An anchor that falls on a whole unit of the node, if it has a size yet. */
  setAnchorPoint2(x = 0.5, y = 0.5): void {
    const snap = (anchor: number, size: number) => (size > 0 ? Math.round(size * anchor) / size : anchor);
    this.setAnchorPoint(snap(x, this.width), snap(y, this.height));
  }
  /** A size of even numbers, so that the middle falls on a whole unit. */
  setContentSize2(width: number, height: number): void;
  setContentSize2(size: ByMode<Size>): void;
  setContentSize2(first: ByMode<Size> | number, height = 0): void {
    const size = typeof first === 'number' ? { width: first, height } : forMode(first);
    this.setContentSize(roundEven(size.width), roundEven(size.height));
  }
  setScale2(scale: ByMode<number>): void {
    this.setScale(forMode(scale));
  }
  /** Puts the node into the middle of a new one of the given size, and answers that one. */
  applyStyles({ size }: { size?: ByMode<Size> }): Node {
    const frame = new Node();
    if (size) frame.setContentSize2(size);
    this.setPosition(frame.width / 2, frame.height / 2);
    frame.addChild(this);
    return frame;
  }

  /** The rectangle around the resting node, in its parent's space. */
  getBoundingBox(): Rect {
    return boundingBox(this);
  }
  /** The same rectangle, or another in the parent's space, with its corner measured in the running scene. */
  getGlobalBoundingBox(box?: Rect, parent = this.parentNode): Rect {
    const content = stage.scene && engineHooks.sceneContent(stage.scene);
    return boxWithin(content, this, parent, box);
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

  /** Is nothing hidden from here to the root? */
  isDisplayed(): boolean {
    for (let node: Node | undefined = this; node; node = node.parentNode) if (!node.visible) return false;
    return true;
  }
  hasTouch(touch: { location: Point }): boolean {
    if (!this.visible) return false;
    const { x, y } = fromWorld(this, touch.location);
    return x >= 0 && y >= 0 && x <= this.width && y <= this.height;
  }
  /** The scroll view around the node, if there is one. */
  getCropContainer(): Node | undefined {
    if (this.cropContainer === undefined || !this.isRunning) {
      const container = engineHooks.isCropContainer(this) ? this : this.parentNode?.getCropContainer();
      this.cropContainer = container ?? null;
    }
    return this.cropContainer ?? undefined;
  }

  // Above the shadow that windows cast on the scene

  get overShadow(): boolean {
    return this.isOverShadow;
  }
  /** Draws the node and all below it above the shadow, and lets them take touches there. */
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
  /** Only lets the node take touches above the shadow. */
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
    this.viewForChildren().addChildAt(node.view, this.picture && node.order >= 0 ? place + 1 : place);
    treeOrder.version++;
  }
}
