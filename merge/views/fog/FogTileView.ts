import {
  call,
  delay,
  ease,
  easeIn,
  fadeOut,
  fadeTo,
  Node,
  removeSelf,
  repeat,
  repeatForever,
  Sprite,
  sequence,
  tintTo,
} from '../../../engine';
import { hasPreviewSwitch } from '../../../framework/data/hasPreviewSwitch';
import { quarvel } from '../../../framework/quarvel';
import { Spine } from '../../../framework/ui/spine/Spine';
import type { Cell } from '../../model/Cell';
import { cellDice } from '../../model/cellDice';
import { LAYER_GROUND } from '../../model/mapLayers';
import { FogBlock } from '../../progression/fog/FogBlock';
import type { FogTile } from '../../progression/fog/FogTile';
import { getMapView } from '../map/getMapView';
import { mapStyle } from '../map/mapStyle';
import { createSilhouette } from './createSilhouette';
import { FogBlockView } from './FogBlockView';
import { fogTileStyle } from './fogStyles';
import { openingWave } from './openingWave';
import { playPuff } from './playPuff';
import { veilOrnaments } from './veilOrnaments';

const BORDERS = {
  down_left: { x: -1, y: 0 },
  down_right: { x: 0, y: 1 },
  up_left: { x: 0, y: -1 },
  up_right: { x: 1, y: 0 },
} as const;

/** The reaction of a cloud to a tap; played five times. */
const blink = (grey: number) => sequence(tintTo(0.3, grey * 0x010101), tintTo(0.3, 0xffffff));

/**
 * The fog over one cell. Blocks out of reach are under thick clouds. Blocks that can be conquered next have thin fog,
 * and the units there show as silhouettes.
 */
export class FogTileView extends Node {
  static readonly FULL_STATE = 0;
  static readonly GROUND_STATE = 1;

  /** Undefined once the cell is open. */
  private fogTile?: FogTile;
  /** Parent of the clouds or the silhouette, which fades and pulses. */
  private tileView: Node;
  /** Sprite of the present state. Thin fog is in the ground layer, under all units. */
  private sprite?: Node;
  private state?: number;
  private fogBlockView?: FogBlockView;
  /**
   * True until the end of the current task. Newly opened land can be covered and uncovered within one task: that plays
   * no effect.
   */
  private isNew = true;

  constructor(tile: FogTile) {
    super();
    this.fogTile = tile;
    shapeAsCell(this);
    this.tileView = this.addTileView();
    tile.onOpen = this.createListener(() => this.onOpen());
    tile.onUpdateState = this.createListener((state) => this.onUpdateState(state));
    tile.onClick = this.createListener(() => this.onClick());
    this.runAsync(() => {
      this.isNew = false;
    });
    const block = tile.fogBlock!;
    this.onUpdateState(block.state);
    if (tile.isHead && !block.options.headless && !quarvel.config.editorMode) this.addBlockView(block);
  }

  /** The signs of the block show and hide with its head cell. */
  onCellSetVisible(visible: boolean): void {
    if (this.fogBlockView) this.fogBlockView.visible = visible;
  }

  // ——— States ———

  onUpdateState(state: number): void {
    if (state < FogBlock.CANTOPEN) {
      if (this.state !== FogTileView.FULL_STATE) this.addClouds();
      return;
    }
    if (this.state !== FogTileView.GROUND_STATE) this.addGroundFog();
    this.runRepeatAnimation(state);
  }

  /** Makes the silhouettes on land that can be conquered now pulse. */
  runRepeatAnimation(state: number): void {
    const block = this.fogTile?.fogBlock;
    if (state !== FogBlock.CANOPEN || !block || block.options.headless || block.isMoney()) return;
    this.tileView.stopAllActions();
    this.tileView.runAction(repeatForever(sequence(fadeTo(1, 255), ease(fadeTo(2, 70), easeIn(1.5)))));
  }

  private addTileView(): Node {
    const view = shapeAsCell(new Node());
    view.setPosition(this.width / 2, this.height / 2);
    this.addChild(view);
    return view;
  }

  private addClouds(): void {
    const { tileView, fogTile } = this;
    const { width, height } = tileView;
    const { anchorX, anchorY } = fogTileStyle.tileView;
    const isPlain = hasPreviewSwitch('customFog');
    if (!isPlain) tileView.setAnchorPoint(anchorX, anchorY);
    this.sprite = createCloud(fogTile!);
    this.sprite.setPosition(this.sprite.x + width / 2, this.sprite.y + height / 2);
    tileView.addChild(this.sprite);
    this.state = FogTileView.FULL_STATE;
    if (isPlain) return;
    for (const [side, offset] of Object.entries(BORDERS)) {
      if (!fogTile?.isBorderFog(offset)) continue;
      this.retreatFrom(offset);
      const border = new Sprite(`@fog#frame#fog_${side}_png`);
      const { x, y } = fogTileStyle.borders[side as keyof typeof BORDERS];
      border.setPosition(width / 2 + x, height / 2 + y);
      // The upper ones are behind the cloud.
      tileView.addChild(border, y > 0 ? -1 : 1);
    }
    this.coverCliff();
  }

  /** Covers the tip of the cliff where a corner of the land juts out into the sea. */
  private coverCliff(): void {
    const { tileView, fogTile } = this;
    const { map2d } = getMapView();
    const { x, y } = fogTile!;
    if (map2d.isGround(x - 1, y) || map2d.isGround(x, y + 1)) return;
    const cloud = new Sprite('@fog#frame#fog_down_left_png');
    const { tip } = fogTileStyle;
    cloud.setPosition(tileView.width / 2 + tip.x, tileView.height / 2 + tip.y);
    tileView.addChild(cloud, 1);
  }

  /**
   * Moves the clouds away from an open neighbour cell. Cell (x + 1, y) is to the right and up, (x, y + 1) to the right
   * and down.
   */
  private retreatFrom({ x, y }: Cell): void {
    const { retreat } = fogTileStyle;
    const { tileView, fogTile } = this;
    if (!getMapView().map2d.isGround(fogTile!.x + x, fogTile!.y + y)) return;
    tileView.setPosition(tileView.x - (x + y) * retreat.x, tileView.y - (x - y) * retreat.y);
  }

  private addGroundFog(): void {
    if (this.state === FogTileView.FULL_STATE) this.blowCloudsAway();
    const { tileView, fogTile } = this;
    const { x, y, fogBlock } = fogTile!;
    const isMoney = fogBlock!.isMoney();
    const map = getMapView();
    const usual = '@tiles#frame#fog2_png';
    const fog = new Sprite(isMoney ? usual : (map.map2d.getTerrainFrames(x, y).mist ?? usual));
    this.sprite = fog;
    map.getCell(LAYER_GROUND, x, y)?.addChild(fog);
    if (isMoney) {
      fog.color = fogTileStyle.moneyFog;
      addGlitter(fog);
    }
    this.state = FogTileView.GROUND_STATE;
    // Deferred: while the map is being built, the decorations don't exist yet.
    this.runAsync(() => veilOrnaments({ x, y }, fogTileStyle.ornamentOpacity));
    const record = fogTile!.getFakeUnit();
    if (!record) return;
    const silhouette = createSilhouette(record, { isMoney, ground: fog });
    silhouette.setPosition(silhouette.x + tileView.width / 2, silhouette.y + tileView.height / 2);
    tileView.addChild(silhouette);
  }

  /** The block can be conquered now: replaces the clouds by the silhouette, when the opening wave reaches this cell. */
  private blowCloudsAway(): void {
    const { tileView: clouds, fogTile } = this;
    openingWave.begin(fogTile!.fogBlock!.head ?? fogTile!);
    const wait = openingWave.delayOf(fogTile!);
    playPuff(fogTile!, wait);
    clouds.stopAllActions();
    clouds.runAction(sequence(delay(wait), fadeOut(0.2), removeSelf()));
    const silhouette = this.addTileView();
    silhouette.visible = false;
    this.runAfter(wait, () => {
      silhouette.visible = true;
    });
    this.tileView = silhouette;
  }

  private addBlockView(block: FogBlock): void {
    const map = getMapView();
    const place = map.alignInIsometricGrid(this.fogTile!.x, this.fogTile!.y);
    this.fogBlockView = new FogBlockView(block);
    this.fogBlockView.setPosition(place.x, place.y);
    map.animations.addChild(this.fogBlockView, -place.y);
  }

  // ——— Reactions to the model ———

  private onClick(): void {
    const block = this.fogTile?.fogBlock;
    if (!block) return;
    if (block.isMoney() && block.state === FogBlock.CANOPEN) block.showBuyWindow();
    else this.clickAnimation(block.state);
  }

  private clickAnimation(state: number): void {
    const target = this.state === FogTileView.FULL_STATE ? this : this.sprite;
    this.tileView.stopAllActions();
    target?.stopAllActions();
    const goOn = call(() => this.runRepeatAnimation(state));
    target?.runAction(sequence(repeat(blink(state < FogBlock.CANTOPEN ? 230 : 210), 5), goOn));
  }

  private onOpen(): void {
    const { tileView, sprite, fogTile } = this;
    const { fogBlock } = fogTile!;
    if (fogBlock?.head) openingWave.begin(fogBlock.head);
    const wait = openingWave.delayOf(fogTile!);
    if (!this.isNew) playPuff(fogTile!, wait);
    veilOrnaments(fogTile!, 255, wait);
    fogTile!.clear();
    this.fogTile = undefined;
    this.stopAllActions();
    tileView.stopAllActions();
    sprite?.stopAllActions();
    tileView.runAction(sequence(delay(wait), fadeOut(0.2)));
    sprite?.runAction(sequence(delay(wait), fadeOut(0.2), removeSelf()));
    this.runAction(sequence(delay(wait + 0.3), removeSelf()));
  }
}

function shapeAsCell(node: Node): Node {
  const { width, height } = mapStyle.cell;
  node.setContentSize(width, height);
  node.setAnchorPoint(0.5, 0.5);
  node.cascadeColor = true;
  return node;
}

/** Varies size, direction and position, so that the clouds show no grid. */
function createCloud(cell: Cell): Sprite {
  if (hasPreviewSwitch('customFog')) return new Sprite('@ads_map2d#frame#fog_png');
  const cloud = new Sprite('@fog#frame#fog_png');
  const { scale, drift } = fogTileStyle.clouds;
  cloud.setScale(scale.from + (scale.to - scale.from) * cellDice(cell, 1));
  cloud.flippedX = cellDice(cell, 2) < 0.5;
  cloud.setPosition((cellDice(cell, 3) - 0.5) * drift.x, (cellDice(cell, 4) - 0.5) * drift.y);
  return cloud;
}

/** Adds a glitter to land for sale. Its random speed keeps the cells out of step. */
function addGlitter(fog: Sprite): void {
  const glitter = new Spine('@tiles#json#buy_fog_tile_json');
  glitter.setPosition(fog.width / 2, fog.height / 2);
  glitter.setTimeScale(0.5 + Math.random());
  glitter.setIdle('animation');
  fog.addChild(glitter);
}
