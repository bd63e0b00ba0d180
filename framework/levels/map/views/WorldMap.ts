import { ease, easeInOut, moveTo, Node, type Point, type Size, Sprite, type Touch } from '../../../../engine';
import { throwAsync } from '../../../core/errors/throwAsync';
import { noop } from '../../../core/noop';
import { styleTable } from '../../../core/styles/styles';
import { FingerView } from '../../../flow/forces/FingerView';
import { Metha } from '../../../flow/Metha';
import { quarvel } from '../../../quarvel';
import { bundles } from '../../../resources/bundles';
import { createBox } from '../../../ui/layout/createBox';
import { MapScrollView } from '../../../ui/map/MapScrollView';
import { hasMoved } from '../../../ui/pointer/hasMoved';
import { Spine } from '../../../ui/spine/Spine';
import { outlineBuildings } from './outlineBuildings';

export const worldMapStyle = styleTable('WorldMap', {
  zoom: { base: 1, unfocused: 0.7, minScale: 0.5 },
});

/** A building of the game around the levels. */
export interface Building {
  readonly name: string;
  readonly id?: string | number;
  /** The level of the building's task. It stays the same until the level is won. */
  label?: LevelLabel;
  amountStages?(): number;
  readonly y: number;
  /** True for a building that disappears when it is complete. */
  readonly throwaway?: boolean;
  isComplete(): boolean;
  canTouch(): boolean;
  onClick(): void;
}

export interface BuildingView extends Node {
  readonly building: Building;
  addHighlight?(): void;
  removeHighlight?(): void;
  /** Outlines the building for developers. */
  debugBorder?(text: string): void;
  cleanupBorder?(): void;
}

/** Place of a level; both numbers count from 0. */
export interface LevelLabel {
  episode: number;
  level: number;
}

/** Size of the map, and where its animations stand, from the middle of the map. */
interface MapData extends Size {
  [animation: `map_json${number}`]: (Size & Point & { zOrder?: number }) | undefined;
}

const SCROLL_SPEED = 1300;
const SHORTEST_SCROLL_SECONDS = 0.3;
const LONGEST_SCROLL_SECONDS = 0.7;
/** The flow continues after this fraction of the scroll, while the map slows down. */
const SCROLL_CALLBACK = 0.45;
const MAX_ANIMATIONS = 30;
/** Above the buildings and the animations. */
const TARGET_Z_ORDER = 1000;

/** The map of buildings between the levels, which the player drags and zooms. A tap on a building selects it. */
export class WorldMap extends MapScrollView {
  readonly buildingViews = new Map<string, BuildingView>();
  /** Shows a new task of the game. The scene fills it. */
  animateNewTask: (task: unknown) => void = noop;
  private target?: Node;
  private pressed?: { building: Building; touch: Touch };

  constructor(private readonly createBuildingView: (building: Building) => BuildingView) {
    super(worldMapStyle.zoom.minScale);
    const data = quarvel.bundleLoader.getJson<MapData>('world_map', 'mapData')!;
    const { resolutionScale } = quarvel;
    this.setAnchorPoint(0.5, 0.5);
    this.setContainerSize({ width: data.width * resolutionScale, height: data.height * resolutionScale });
    this.addGround();
    this.addAnimations(data);
    this.setZoom(worldMapStyle.zoom.unfocused);
    outlineBuildings(this, () => this.buildingViews.values());
  }

  // ——— Buildings ———

  showBuildings(buildings: readonly Building[]): void {
    for (const building of buildings) {
      if (building.throwaway && building.isComplete()) continue;
      const view = this.createBuildingView(building);
      this.buildingViews.set(building.name, view);
      // Lower buildings are nearer: they overlap those behind them. Animations with the depth 1 overlap all buildings.
      this.container.addChild(view, 1 - building.y / this.container.height);
    }
  }

  removeBuilding({ name }: Building): void {
    this.buildingViews.get(name)?.removeFromParent();
    this.buildingViews.delete(name);
  }

  highlight(view: BuildingView): void {
    view.addHighlight?.();
  }

  unhighlight(view: BuildingView): void {
    view.removeHighlight?.();
  }

  /** Brings a building into the middle of the view. */
  scrollTo(building: Building | undefined, { instant = false, done = noop } = {}): void {
    const view = building && this.buildingViews.get(building.name);
    if (!view) return;
    const { container, width, height } = this;
    const target = this.availableScrollPosition({ x: width / 2 - view.x, y: height / 2 - view.y });
    this.scrollHandler.stopAutoScroll();
    container.stopAllActions();
    if (instant) {
      this.setContainerPosition(target);
      done();
      return;
    }
    if (!quarvel.metha.isFocused()) quarvel.metha.debugMessage('Trying to scroll without user focus!');
    const way = Math.hypot(target.x - container.x, target.y - container.y);
    const seconds = Math.min(LONGEST_SCROLL_SECONDS, Math.max(SHORTEST_SCROLL_SECONDS, way / SCROLL_SPEED));
    container.runAction(ease(moveTo(seconds, target.x, target.y), easeInOut(2.5)));
    const { focus: startFocus } = quarvel.metha;
    this.runAfter(SCROLL_CALLBACK * seconds, () => {
      const { focus } = quarvel.metha;
      if (!focus || focus !== startFocus)
        throwAsync(`Trying to scroll without user focus! Focus: ${focus} StartFocus: ${startFocus}`);
      done();
    });
  }

  /** Shows a hand on the building. */
  addTarget(building: Building): void {
    this.removeTarget();
    const view = this.buildingViews.get(building.name);
    if (!view) return;
    const finger = new FingerView(1, { control: 'world_map_finger' });
    // The map changes the visibility of its own children, and the hand's control that of the hand.
    this.target = new Node();
    this.target.setPosition(view.x, view.y);
    this.target.addChild(finger);
    this.container.addChild(this.target, TARGET_Z_ORDER);
    finger.standardLoop();
  }

  removeTarget(): void {
    this.target?.removeFromParent();
    this.target = undefined;
  }

  // ——— Taps ———

  protected override onTouchBegan(touch: Touch): void {
    const touched = [...this.buildingViews.values()].filter((view) => view.building.canTouch() && view.hasTouch(touch));
    const { building } = touched.reduce<Partial<BuildingView>>(
      (top, view) => (view.zOrder >= (top.zOrder ?? Number.NEGATIVE_INFINITY) ? view : top),
      {},
    );
    this.pressed = building && { building, touch };
  }

  protected override onTouchMoved(touch: Touch): void {
    if (hasMoved(touch)) this.pressed = undefined;
  }

  protected override onTouchEnded(touch: Touch): void {
    const { pressed } = this;
    this.pressed = undefined;
    if (pressed?.touch !== touch || this.pinchZooming) return;
    this.scrollHandler.stopAutoScroll();
    pressed.building.onClick();
  }

  // ——— The ground ———

  private addGround(): void {
    const image = bundles.world_map?.urls.map;
    if (typeof image !== 'string') return;
    const ground = new Sprite(image);
    const { container } = this;
    ground.setScale(container.width / ground.width);
    container.put(ground, {}, -1);
  }

  private addAnimations(data: MapData): void {
    const { resolutionScale } = quarvel;
    for (let index = 0; index <= MAX_ANIMATIONS; index++) {
      const json = listHolders()
        .map((name) => bundles[name]?.jsons[`map_json${index}`])
        .find(Boolean);
      if (!json) continue;
      const { x = 0, y = 0, width = 0, height = 0, zOrder = 0 } = data[`map_json${index}`] ?? {};
      const animation = new Spine(json);
      animation.setAnimation(0, 'animation', true);
      // The map hides what is outside the view, but not every file has a size.
      const size = {
        width: Math.max(animation.width, width * resolutionScale),
        height: Math.max(animation.height, height * resolutionScale),
      };
      this.container.put(createBox(size, animation), { x: x * resolutionScale, y: y * resolutionScale }, zOrder);
    }
  }
}

/** Returns the bundles that may have the moving parts of the map. */
const listHolders = (): readonly string[] =>
  quarvel.metha.getType() === Metha.FARM ? ['metha_top_layer_0'] : ['world_map', 'world_map_nodither'];
