import { call, delay, director, forgetListeners, type Node, sequence } from '../../../engine';
import { Resolution } from '../../../framework/core/Resolution';
import { FingerView } from '../../../framework/flow/forces/FingerView';
import { SideBarView } from '../../../framework/hud/views/SideBarView';
import type { Level } from '../../../framework/levels/episodes/Level';
import { GameSceneBase } from '../../../framework/levels/views/GameSceneBase';
import { quarvel } from '../../../framework/quarvel';
import { FixedWidthScene } from '../../../framework/ui/scene/FixedWidthScene';
import { getSceneSize } from '../../../framework/ui/scene/getSceneSize';
import { ScrollView } from '../../../framework/ui/scroll/ScrollView';
import { Buildable } from '../../model/components/Buildable';
import { Game } from '../../model/Game';
import { Merge } from '../../model/Merge';
import { playEffect } from '../../model/playEffect';
import { receiveMiniGame } from '../../model/receiveMiniGame';
import { enterBattle } from '../battle/enterBattle';
import { MergeAdviceView } from '../hints/MergeAdviceView';
import { CenterHint } from '../hud/CenterHint';
import { Map2dView } from '../map/Map2dView';
import { enterMine } from '../mine/enterMine';
import { PixelsSwarmView } from '../pixels/PixelsSwarmView';
import { showStory } from '../quests/showStory';
import { InfoView } from '../units/InfoView';
import { WorkerView } from '../workers/WorkerView';
import { Gains } from './Gains';
import { MapCamera } from './MapCamera';
import { MergeTutorialView } from './MergeTutorialView';

/** The scene opens from a little farther away and comes near. */
const OPENING_ZOOM = 0.8;

/** The island, which the player scrolls and zooms, with everything that stands around it on the screen. */
export class MergeScene extends GameSceneBase {
  static override readonly BUNDLES = (_game?: unknown, level?: Level): readonly string[] => [
    ...GameSceneBase.BUNDLES(),
    `episode_${level?.episodeNo ?? 0}`,
    'particle',
    'tiles',
  ];

  readonly merge: Merge;
  readonly map: Map2dView;
  readonly scroll: ScrollView;
  readonly camera: MapCamera;
  private sideBar?: SideBarView;
  private centerHint?: CenterHint;

  /** The island makes a game of its own; without a level it is the one of the main scene. */
  constructor(_game?: unknown, level?: Level) {
    const merge = new Merge(level);
    super(merge, merge.level);
    this.merge = merge;
    this.map = new Map2dView(merge.map);
    this.scroll = this.createScroll();
    this.camera = new MapCamera(this.map, this.scroll, merge.zoom);
    this.map.scene = this;
    this.map.scroll = this.scroll;
    this.showFirstPlace();
    this.fillSlots();
    this.addCenterHint();
    this.addSideBar();
    this.scene.addChild(new MergeTutorialView(merge.tutorial));
    new MergeAdviceView(merge, this);
    this.scroll.zoomHandler!.setZoom(OPENING_ZOOM * this.camera.getBasicZoom(), { raw: true });
    quarvel.environment.levelNo = quarvel.user.level;
    Resolution.insistOnOrientation();
    merge.on('stop', () => this.onStop(), this);
  }

  /** The sea is part of the map. */
  protected override getBackgroundStyles(): false {
    return false;
  }

  /** Called by panels that open on the island. */
  makeNodeVisible(node: Node): void {
    this.camera.makeNodeVisible(node);
  }

  // The island in its place

  private createScroll(): ScrollView {
    const scroll = new ScrollView(this.map, {
      // The map hides its cells by itself.
      childrenVisibility: ScrollView.CHILDREN_VISIBILITY_NONE,
      clipping: false,
      scrollBarEnabled: false,
      zoom: true,
      outOfBoundaryScale: 0.25,
      inertialScrollFactor: 0.2,
    });
    this.scene.addChild(scroll, -1);
    this.fitScroll(scroll);
    return scroll;
  }

  private fitScroll(scroll: ScrollView): void {
    const { scene } = this;
    scroll.setContentSize(this.width / scene.scaleX, this.height / scene.scaleY);
    scroll.setAnchorPoint(0.5, 0.5);
    scroll.setPosition(scene.width / 2, scene.height / 2);
    // A wider screen would see over the edge of the map.
    scroll.updateInnerContent();
  }

  /** Where a mini-game was entered, else where the player was last, else at the first fog. */
  private showFirstPlace(): void {
    const { merge, camera } = this;
    const cell = Game.currentMiniGame ?? merge.scrollCell;
    const head = merge.fogs.blocks.fog0?.head;
    if (cell) camera.lookAt(cell);
    else if (head) camera.scrollTo(head.x, head.y, { silent: true });
  }

  private fillSlots(): void {
    const { merge, camera, scroll, scene } = this;
    const { map, workers, gameLevel } = merge;
    map.onCenterTo = this.createListener((x, y, options) => camera.centerTo(x, y, options));
    map.onShowCells = this.createListener((cells, options) => camera.showCells(cells, options));
    map.onZoomTo = this.createListener((options) => camera.zoomTo(options));
    map.onAddTarget = this.createListener((x, y) => quarvel.windows.whenAllClosed(() => this.pointAt(x, y)));
    merge.getScrollZoom = () => camera.getZoom();
    merge.isScrollProcessing = this.createListener(() => scroll.scrollHandler.isProcessing()) as () => boolean;
    const gains = new Gains(this.map, scene, merge.fogs);
    merge.onAddItemsAnimation = this.createListener((...gain) => gains.fly(...gain));
    merge.onSubstractEnergy = this.createListener((amount, source) => gains.showEnergyUse(amount, source));
    merge.onFindCell = (node) =>
      this.map.getCellByCoordinates(this.map.animations.getRelativeCoordinates(node as Node));
    merge.onDisplayInfo = this.createListener((unit) => InfoView.DisplayInfo(unit));
    merge.onCloseInfo = this.createListener(() => InfoView.CloseInfo());
    merge.onShowUp = this.createListener((done) => this.showUp(done));
    merge.fogs.onPlayBattle = enterBattle;
    merge.onPlayMine = enterMine;
    merge.quests.onShowDialogue = showStory;
    gameLevel.onLevelUp = () => this.onLevelUp();
    merge.pixelsPlanner.onCreateSwarm = this.createListener((swarm) =>
      this.map.animations.addChild(new PixelsSwarmView(swarm, scroll.getVisibleRect())),
    );
    const addWorker: typeof workers.onAddWorker = (worker) => scene.addChild(new WorkerView(worker));
    for (const worker of workers.regular) addWorker(worker);
    workers.onAddWorker = this.createListener(addWorker);
  }

  // What stands around it

  private addCenterHint(): void {
    this.centerHint?.removeFromParent();
    this.centerHint = new CenterHint(this.merge);
    this.putInMiddle(this.centerHint);
  }

  private addSideBar(): void {
    const silent = this.sideBar !== undefined;
    this.sideBar?.removeFromParent();
    this.sideBar = new SideBarView({ silent });
    this.putInMiddle(this.sideBar, 1);
  }

  private putInMiddle(node: Node, zOrder = 0): void {
    const { width, height } = this.scene;
    node.setPositionRound(width / 2, height / 2);
    this.scene.addChild(node, zOrder);
  }

  /** A hand taps a unit once. */
  private pointAt(x: number, y: number): void {
    const place = this.map.getUnitCenterPos(x, y);
    const finger = new FingerView();
    finger.setPosition(place.x, place.y);
    this.map.animations.addChild(finger);
    finger.standardLoop({ runOnce: true });
  }

  // From the first sight to the last

  /** The camera comes near. The game's idle stages wait until the player has seen what happened meanwhile. */
  private showUp(done: () => void): void {
    const { merge, camera } = this;
    const worker = merge.workers.findLeastBusy(Buildable);
    const isBuilt = worker !== undefined && worker.getTimeLeft() <= 0;
    if (isBuilt && worker.unit) {
      camera.scrollTo(worker.unit.x, worker.unit.y, { silent: true });
      quarvel.metha.showControlsWhileFocused(['MenuBarGameLevelItem', 'MenuBarCoinsItem']);
    }
    const comeNear = call(() => {
      playEffect('game', 'start_game');
      camera.zoomTo({ zoom: camera.getBasicZoom(), duration: 1 });
    });
    const goOn = call(() => merge.counter.setTimeout(done, receiveMiniGame(merge)));
    this.runAction(sequence(comeNear, delay(isBuilt ? 3 : 1), goOn));
  }

  private onLevelUp(): void {
    const control = ['MenuBarGoldItem', 'MenuBarGameLevelItem', 'MenuBarLivesItem', 'MenuBarCoinsItem'];
    const { metha } = quarvel;
    metha.display({ focus: 'onLevelUp', control, action: metha.showWindow('LevelUpWindow') });
  }

  /**
   * Another scene is coming. It isn't worth adapting to the window any more, and a button that is still pressed must not
   * take its price for an island that has been left.
   */
  private onStop(): void {
    InfoView.Clear();
    this.runForAllChildren(forgetListeners, { selfRun: true });
    this.onChangeSize = () => {};
  }

  /** The way out of the game itself, where the page offers one. */
  override closeAction(): void {
    (window as { closeApplication?: () => void }).closeApplication?.();
  }

  override onChangeSize(): void {
    const { scene, scroll } = this;
    // Somebody is pointed at a control: everything shrinks into the new window as it is, and is made anew when he is free.
    if (quarvel.forces.isRunningForce()) {
      FixedWidthScene.changedSize = true;
      super.onChangeSize();
      this.fitScroll(scroll);
      return;
    }
    const { width, height } = getSceneSize();
    this.setContentSize(director.size.width, director.size.height);
    scene.setScale(1);
    scene.setContentSize2(width, height);
    scene.setAnchorPoint2();
    scene.setPositionRound(this.width / 2, this.height / 2);
    this.fitScroll(scroll);
    quarvel.wideMode.refresh();
    this.addMenuBar();
    this.addSideBar();
    this.addCenterHint();
    quarvel.notification.remove({ onResize: true });
    quarvel.eventBus.trigger('changeSceneSize');
  }
}
