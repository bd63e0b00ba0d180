import { Bounds, Container, Graphics, ViewContainer } from 'pixi.js';
import type { Point } from '../geometry';
import { DEGREE } from '../math';
import { stage } from '../time/stage';

const white = 0xffffff;
/** The renderer's value for a visible container with visible ancestors. */
const ALL_SHOWN = 0b111;
const drawnBounds = new Bounds();

/**
 * Position and looks of a node. Its y axis points up and its angles are in degrees; the renderer's y axis points down.
 */
export abstract class Appearance {
  /** The renderer's container for this node and its descendants. */
  view: Container;

  private _rotation = 0;
  private _skewX = 0;
  private _skewY = 0;
  private _width = 0;
  private _height = 0;
  private _anchorX = 0;
  private _anchorY = 0;
  private _visible = true;
  private _opacity = 255;
  private _color = white;
  private _cascadeOpacity = true;
  private _cascadeColor = false;
  private _movesAsOne = false;

  /**
   * @param ownView The node's own renderer object. Without children it is also the `view`; with children it is one of
   * the view's children.
   */
  constructor(readonly ownView?: Container) {
    this.view = ownView ?? new Container();
  }

  get x(): number {
    return this.view.position.x;
  }
  set x(x: number) {
    this.view.position.x = x;
  }
  get y(): number {
    return 0 - this.view.position.y;
  }
  set y(y: number) {
    this.view.position.y = -y;
  }
  setPosition(x: number, y: number): void {
    this.view.position.set(x, -y);
  }
  getPosition(): Point {
    return { x: this.x, y: this.y };
  }

  get scaleX(): number {
    return this.view.scale.x;
  }
  set scaleX(scale: number) {
    this.view.scale.x = scale;
  }
  get scaleY(): number {
    return this.view.scale.y;
  }
  set scaleY(scale: number) {
    this.view.scale.y = scale;
  }
  setScale(x: number, y = x): void {
    this.view.scale.set(x, y);
  }

  /** Degrees, clockwise. */
  get rotation(): number {
    return this._rotation;
  }
  set rotation(degrees: number) {
    this._rotation = degrees;
    this.view.rotation = degrees * DEGREE;
  }
  get skewX(): number {
    return this._skewX;
  }
  set skewX(degrees: number) {
    this._skewX = degrees;
    this.view.skew.x = degrees * DEGREE;
  }
  get skewY(): number {
    return this._skewY;
  }
  set skewY(degrees: number) {
    this._skewY = degrees;
    this.view.skew.y = degrees * DEGREE;
  }

  /** The content size, used by anchors, alignments and touches. Children can exceed it. */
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

  /** The point of the node that lies at its position, as a fraction of its size. */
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

  /**
   * True when the node and its ancestors were visible in the last drawn frame. The renderer caches this, so the call is
   * cheap. Above a map with `movesAsOne`, ancestors are ignored.
   */
  protected get wasDisplayed(): boolean {
    return this.view.globalDisplayStatus === ALL_SHOWN;
  }
  /** True when a part of the node was inside the canvas in the last drawn frame, or when it has no size yet. */
  protected get wasInSight(): boolean {
    const { width, height } = stage.canvas;
    // Has no render group while it moves from one scene to the next.
    if (!this.view.renderGroup && !this.view.parentRenderGroup) return false;
    const { minX, minY, maxX, maxY } = this.view.getFastGlobalBounds(false, drawnBounds);
    return minX === maxX || (maxX > 0 && minX < width && maxY > 0 && minY < height);
  }

  /** From 0 (invisible) to 255. */
  get opacity(): number {
    return this._opacity;
  }
  set opacity(opacity: number) {
    this._opacity = opacity;
    this.paint();
  }
  /** Colour that the texture is multiplied with, 0xrrggbb. */
  get color(): number {
    return this._color;
  }
  set color(color: number) {
    this._color = color;
    this.paint();
  }
  /** True when children fade with the node. */
  get cascadeOpacity(): boolean {
    return this._cascadeOpacity;
  }
  set cascadeOpacity(cascade: boolean) {
    this._cascadeOpacity = cascade;
    this.paint();
  }
  /** True when children take over the node's colour. */
  get cascadeColor(): boolean {
    return this._cascadeColor;
  }
  set cascadeColor(cascade: boolean) {
    this._cascadeColor = cascade;
    this.paint();
  }

  /**
   * Makes moving and zooming cheap for a node with thousands of descendants, such as a map: the renderer transforms
   * them together.
   */
  get movesAsOne(): boolean {
    return this._movesAsOne;
  }
  set movesAsOne(flag: boolean) {
    this._movesAsOne = flag;
    this.viewForChildren().isRenderGroup = flag;
  }

  /** Returns a view that can have children. A sprite can't: its first child creates a common container for both. */
  viewForChildren(): Container {
    const { ownView } = this;
    if (!ownView || this.view !== ownView) return this.view;
    const view = new Container();
    const above = ownView.parent;
    const place = above?.children.indexOf(ownView) ?? 0;
    above?.removeChild(ownView);
    above?.addChildAt(view, place);
    view.addChild(ownView);
    for (const part of ['position', 'pivot', 'scale', 'skew'] as const) {
      view[part].copyFrom(ownView[part]);
      ownView[part].set(part === 'scale' ? 1 : 0);
    }
    view.rotation = ownView.rotation;
    ownView.rotation = 0;
    view.visible = ownView.visible;
    ownView.visible = true;
    this.view = view;
    this.paint();
    return view;
  }

  /** Releases the data that the renderer caches for a drawn object. */
  protected freeOwnView(): void {
    const { ownView } = this;
    if (ownView instanceof Graphics) ownView.context.unload();
    else if (ownView instanceof ViewContainer) ownView.unload();
    const { renderGroup } = this.view;
    if (!renderGroup) return;
    renderGroup.instructionSet.destroy();
    // Rebuilds the render group when the node returns.
    renderGroup.structureDidChange = true;
  }

  private placePivot(): void {
    this.view.pivot.set(this._anchorX * this._width, -this._anchorY * this._height);
  }

  /** Applies to the node's own texture what its children don't take over. */
  private paint(): void {
    const { view, ownView } = this;
    const alpha = Math.min(1, Math.max(0, this._opacity / 255));
    const isAlone = ownView === view;
    view.alpha = isAlone || this._cascadeOpacity ? alpha : 1;
    view.tint = isAlone || this._cascadeColor ? this._color : white;
    if (!ownView || isAlone) return;
    ownView.alpha = this._cascadeOpacity ? 1 : alpha;
    ownView.tint = this._cascadeColor ? white : this._color;
  }
}
