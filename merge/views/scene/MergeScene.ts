import { call, delay, forgetListeners, forMode, type Node, Sprite, sequence } from '../../../engine';
import { noop } from '../../../framework/core/noop';
import { playerActivity } from '../../../framework/core/platform/playerActivity';
import { Resolution } from '../../../framework/core/Resolution';
import { hasPreviewSwitch } from '../../../framework/data/hasPreviewSwitch';
import { SideBarView } from '../../../framework/hud/views/SideBarView';
import type { Level } from '../../../framework/levels/episodes/Level';
import { GameSceneBase } from '../../../framework/levels/views/GameSceneBase';
import { quarvel } from '../../../framework/quarvel';
import { OPACITY_ANIMATION } from '../../../framework/ui/effects/HideHandler';
import { makeControl } from '../../../framework/ui/effects/makeControl';
import { FixedWidthScene } from '../../../framework/ui/scene/FixedWidthScene';
import { ScrollView } from '../../../framework/ui/scroll/ScrollView';
import { Buildable } from '../../model/components/Buildable';
import { Game } from '../../model/Game';
import { Merge } from '../../model/Merge';
import { receiveMiniGame } from '../../model/receiveMiniGame';
import type { Unit } from '../../model/Unit';
import { enterBattle } from '../battle/enterBattle';
import { MergeAdviceView } from '../hints/MergeAdviceView';
import { TargetGuard } from '../hints/TargetGuard';
import { CenterHint } from '../hud/CenterHint';
import { Map2dView } from '../map/Map2dView';
import { enterMine } from '../mine/enterMine';
import { PixelsSwarmView } from '../pixels/PixelsSwarmView';
import { showStory } from '../quests/showStory';
import { InfoView } from '../units/InfoView';
import { WorkerView } from '../workers/WorkerView';
import { followExclamations } from './followExclamations';
import { Gains } from './Gains';
import { MapCamera } from './MapCamera';
import { MergeTutorialView } from './MergeTutorialView';
import { pointAtCell } from './pointAtCell';
import { sceneStyle } from './sceneStyle';
import { ViewFinder } from './ViewFinder';

/** Fraction of the zoom from which the camera approaches at the start. */
const OPENING_ZOOM = 0.8;
const ENTRANCE_SECONDS = 1;
/** When a building was finished while the game was closed, the player sees its worker end the job. */
const ENTRANCE_WITH_BUILDING_SECONDS = 4;
/** Place among the idle stages that `Merge` registers: before the first lesson. */
const ENTRANCE_STAGE = 2;
const ENTRANCE_CHECK_MS = 100;

/** The main scene: the island, which the player scrolls and zooms, and the controls around it. */
export class MergeScene extends GameSceneBase {
  static override readonly BUNDLES = (_game?: unknown, level?: Level): readonly string[] => [
    ...GameSceneBase.BUNDLES(),
    `episode_${level?.episodeNo ?? 0}`,
    'particle',
    'tiles',
    ...(hasPreviewSwitch('customFog') ? ['ads_map2d'] : []),
  ];

  readonly merge: Merge;
  readonly map: Map2dView;
  readonly scroll: ScrollView;
  readonly camera: MapCamera;
  private readonly speech: MergeTutorialView;
  private readonly topShade = new Sprite('@menubar#frame#top_shade');
  private sideBar?: SideBarView;
  private centerHint?: CenterHint;

  /** Creates its own game. Without a level it is the one of the main scene. */
  constructor(_game?: unknown, level?: Level) {
    // Opening the island isn't a move, even for a player who taps on the loading screen.
    const merge = playerActivity.ignore(() => new Merge(level));
    super(merge, merge.level);
    this.merge = merge;
    this.map = new Map2dView(merge.map);
    this.scroll = this.createScroll();
    const finder = new ViewFinder(this.scroll, () => this.listControls());
    this.camera = new MapCamera(this.map, this.scroll, finder, merge.zoom);
    this.map.scene = this;
    this.map.scroll = this.scroll;
    this.showFirstPlace();
    this.fillSlots();
    this.addCenterHint();
    this.addSideBar();
    this.speech = new MergeTutorialView(merge.tutorial);
    this.scene.addChild(this.speech);
    this.scene.addChild(new TargetGuard(this, new MergeAdviceView(merge, this)));
    this.scroll.zoomHandler!.setZoom(OPENING_ZOOM * this.camera.getBasicZoom(), { raw: true });
    quarvel.environment.levelNo = quarvel.user.level;
    Resolution.insistOnOrientation();
    merge.on('stop', () => this.onStop(), this);
    merge.counter.registerStage(ENTRANCE_STAGE, () => this.waitForEntrance());
  }

  /** No background: the map draws the sea. */
  protected override getBackgroundStyles(): false {
    return false;
  }

  makeNodeVisible(node: Node): void {
    this.camera.makeNodeVisible(node);
  }

  // The scroll view

  private createScroll(): ScrollView {
    const scroll = new ScrollView(this.map, {
      // The map hides cells outside the screen itself.
      childrenVisibility: ScrollView.CHILDREN_VISIBILITY_NONE,
      clipping: false,
      scrollBarEnabled: false,
      zoom: true,
      outOfBoundaryScale: 0.25,
      inertialScrollFactor: 0.2,
    });
    this.scene.addChild(scroll, -1);
    this.scene.addChild(this.topShade);
    this.fitScroll(scroll);
    // Without the counters, the shade would only look like dirt on the clouds.
    makeControl(this.topShade, 'topShade', OPACITY_ANIMATION);
    return scroll;
  }

  private fitScroll(scroll: ScrollView): void {
    const { scene, topShade } = this;
    const [width, height] = [this.width / scene.scaleX, this.height / scene.scaleY];
    scroll.setContentSize(width, height);
    scroll.setAnchorPoint(0.5, 0.5);
    scroll.setPosition(scene.width / 2, scene.height / 2);
    // Wider than the screen, because the image's own edges are soft.
    topShade.setScale((1.2 * width) / topShade.width, forMode(sceneStyle.topShade.heights) / topShade.height);
    topShade.setAnchorPoint(0.5, 1);
    topShade.setPosition(scene.width / 2, (scene.height + height) / 2);
    // Keeps a screen that has become wider from showing the area beyond the map.
    scroll.updateInnerContent();
  }

  /** Shows the cell where a mini-game was entered, else the last place, else the first fog. */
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
    map.isClear = (cells) => camera.isClear(cells);
    map.isHidden = (cell) => this.map.isHidden(cell);
    map.onZoomTo = this.createListener((options) => camera.zoomTo(options));
    map.onAddTarget = this.createListener((x, y) => quarvel.windows.whenAllClosed(() => pointAtCell(this.map, x, y)));
    merge.getScrollZoom = () => camera.getZoom();
    merge.isScrollProcessing = this.createListener(() => scroll.scrollHandler.isProcessing()) as () => boolean;
    const gains = new Gains(this.map, scene, merge.fogs);
    merge.onAddItemsAnimation = this.createListener((...gain) => gains.fly(...gain));
    merge.onSubstractEnergy = this.createListener((amount, source) => gains.showEnergyUse(amount, source));
    merge.onFindCell = (node) =>
      this.map.getCellByCoordinates(this.map.animations.getRelativeCoordinates(node as Node));
    merge.onDisplayInfo = this.createListener((unit) => InfoView.DisplayInfo(unit));
    merge.onCloseInfo = this.createListener((instant) => InfoView.CloseInfo(undefined, instant));
    merge.onShowUp = this.createListener((done) => this.showUp(done));
    merge.fogs.onPlayBattle = enterBattle;
    followExclamations(merge, scene);
    merge.onPlayMine = enterMine;
    merge.quests.onShowDialogue = showStory;
    gameLevel.onLevelUp = () => this.onLevelUp();
    merge.pixelsPlanner.onCreateSwarm = this.createListener((swarm) =>
      this.map.animations.addChild(new PixelsSwarmView(swarm, scroll.getVisibleRect())),
    );
    if (quarvel.rewardedAdsManager.IsEnabled)
      import('../barrel/startBarrels').then(({ startBarrels }) => startBarrels(merge, this.map), noop);
    const addWorker: typeof workers.onAddWorker = (worker) => scene.addChild(new WorkerView(worker));
    for (const worker of workers.regular) addWorker(worker);
    workers.onAddWorker = this.createListener(addWorker);
  }

  // Controls around the island

  /** Returns everything that can lie over the map, also while it is hidden. */
  private listControls(): Node[] {
    const { upMenuBar, upMenuButtons, sideBar, speech } = this;
    const controls = [...(upMenuBar?.children ?? []), upMenuButtons, ...(sideBar?.children ?? []), speech?.dialogue];
    return controls.filter((control) => control !== undefined);
  }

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

  // Start, level-up, end

  /**
   * Idle stage: keeps the game busy until its entrance. On a slow device, timers of the new island fire before it, and
   * would begin a lesson or a quest.
   */
  private waitForEntrance(): void {
    if (this.needDisplayIntro) this.merge.counter.setTimeout(noop, ENTRANCE_CHECK_MS);
  }

  /**
   * Zooms in, then starts the game's idle stages. After a building was finished offline they wait longer, so that the
   * player sees it first.
   */
  private showUp(done: () => void): void {
    const { merge, camera } = this;
    const building = this.findFinishedBuilding();
    if (building) {
      camera.scrollTo(building.x, building.y, { duration: ENTRANCE_SECONDS });
      quarvel.metha.showControlsWhileFocused(['MenuBarGameLevelItem', 'MenuBarCoinsItem']);
    }
    const comeNear = call(() => {
      quarvel.audio.playSound('@game#url#start_game');
      camera.zoomTo({ zoom: camera.getBasicZoom(), duration: ENTRANCE_SECONDS });
    });
    const goOn = call(() => merge.counter.setTimeout(done, receiveMiniGame(merge)));
    // A new player's first lesson begins during the approach.
    const isFirstVisit = merge.fogs.blocks.fog0 !== undefined;
    const entrance = building ? ENTRANCE_WITH_BUILDING_SECONDS : ENTRANCE_SECONDS;
    this.runAction(sequence(comeNear, delay(isFirstVisit ? 0 : entrance), goOn));
  }

  /** Returns the building site whose time ended while the game was closed. After a mini-game, there is none. */
  private findFinishedBuilding(): Unit | undefined {
    const worker = this.merge.workers.findLeastBusy(Buildable);
    return worker?.getTimeLeft() === 0 && !Game.currentMiniGame ? worker.unit : undefined;
  }

  private onLevelUp(): void {
    const control = ['MenuBarGoldItem', 'MenuBarGameLevelItem', 'MenuBarLivesItem', 'MenuBarCoinsItem'];
    const { metha } = quarvel;
    metha.display({ focus: 'onLevelUp', control, action: metha.showWindow('LevelUpWindow') });
  }

  /**
   * Another scene replaces this one: ignore window resizes, and drop the listeners, or a button that is still pressed
   * would charge the player for an island that has been left.
   */
  private onStop(): void {
    InfoView.Clear();
    this.runForAllChildren(forgetListeners, { selfRun: true });
    this.onChangeSize = () => {};
  }

  /** Closes the game where the page offers that. */
  override closeAction(): void {
    (window as { closeApplication?: () => void }).closeApplication?.();
  }

  override onChangeSize(options?: { force?: boolean }): void {
    // A forced hint points at a control: scale the old layout for now. `Forces` has it rebuilt when the hint ends.
    const isPointing = quarvel.forces.isRunningForce();
    if (isPointing) FixedWidthScene.changedSize = true;
    else this.fitContent();
    super.onChangeSize(options);
    this.fitScroll(this.scroll);
  }

  protected override fitContent(): void {
    super.fitContent();
    this.addSideBar();
    this.addCenterHint();
  }
}
