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

/** What a touch does to a cloud, five times. */
const blink = (grey: number) => sequence(tintTo(0.3, grey * 0x010101), tintTo(0.3, 0xffffff));

/**
 * The fog over one cell. Land out of reach lies under thick clouds; over land that can be conquered the fog is thin,
 * and the player makes out what stands there.
 */
export class FogTileView extends Node {
  static readonly FULL_STATE = 0;
  static readonly GROUND_STATE = 1;

  /** Forgotten once the cell is open. */
  private fogTile?: FogTile;
  /** Holds the clouds or the silhouette: what fades and pulses. */
  private tileView: Node;
  /** The picture of the present look. Thin fog lies in the ground layer, under all units. */
  private sprite?: Node;
  private state?: number;
  private fogBlockView?: FogBlockView;
  /** Land that opens is covered anew where something cuts it off, and cleared at once where nothing does. */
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

  /** The signs of the block come and go with its head. */
  onCellSetVisible(visible: boolean): void {
    if (this.fogBlockView) this.fogBlockView.visible = visible;
  }

  // ——— Its look ———

  onUpdateState(state: number): void {
    if (state < FogBlock.CANTOPEN) {
      if (this.state !== FogTileView.FULL_STATE) this.addClouds();
      return;
    }
    if (this.state !== FogTileView.GROUND_STATE) this.addGroundFog();
    this.runRepeatAnimation(state);
  }

  /** What waits on land that can be taken now shows itself again and again. */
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
    tileView.setAnchorPoint(anchorX, anchorY);
    this.sprite = createCloud(fogTile!);
    this.sprite.setPosition(this.sprite.x + width / 2, this.sprite.y + height / 2);
    tileView.addChild(this.sprite);
    this.state = FogTileView.FULL_STATE;
    for (const [side, offset] of Object.entries(BORDERS)) {
      if (!fogTile?.isBorderFog(offset)) continue;
      this.retreatFrom(offset);
      const border = new Sprite(`@fog#frame#fog_${side}_png`);
      const { x, y } = fogTileStyle.borders[side as keyof typeof BORDERS];
      border.setPosition(width / 2 + x, height / 2 + y);
      // Those above lie behind the cloud.
      tileView.addChild(border, y > 0 ? -1 : 1);
    }
  }

  /** A step to (x + 1, y) goes to the right and up, one to (x, y + 1) to the right and down. */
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
    // While the map is built, they are still to come.
    this.runAsync(() => veilOrnaments({ x, y }, fogTileStyle.ornamentOpacity));
    const record = fogTile!.getFakeUnit();
    if (!record) return;
    const silhouette = createSilhouette(record, { isMoney, ground: fog });
    silhouette.setPosition(silhouette.x + tileView.width / 2, silhouette.y + tileView.height / 2);
    tileView.addChild(silhouette);
  }

  /** The land is within reach now: what stands there shows itself when the wave has come so far. */
  private blowCloudsAway(): void {
    const { tileView: clouds, fogTile } = this;
    openingWave.begin(fogTile!.fogBlock!.head ?? fogTile!);
    const wait = openingWave.delayOf(fogTile!);
    playPuff(fogTile!, wait);
    clouds.stopAllActions();
    clouds.runAction(sequence(delay(wait), fadeOut(0.2), removeSelf()));
    const silhouette = this.addTileView();
    silhouette.visible = false;
    this.runAction(
      sequence(
        delay(wait),
        call(() => {
          silhouette.visible = true;
        }),
      ),
    );
    this.tileView = silhouette;
  }

  private addBlockView(block: FogBlock): void {
    const map = getMapView();
    const place = map.alignInIsometricGrid(this.fogTile!.x, this.fogTile!.y);
    this.fogBlockView = new FogBlockView(block);
    this.fogBlockView.setPosition(place.x, place.y);
    map.animations.addChild(this.fogBlockView, -place.y);
  }

  // ——— What happens to it ———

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

  /** The cell comes to light. */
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

/** No cloud looks like the next one. */
function createCloud(cell: Cell): Sprite {
  const cloud = new Sprite('@fog#frame#fog_png');
  const { scale, drift } = fogTileStyle.clouds;
  cloud.setScale(scale.from + (scale.to - scale.from) * cellDice(cell, 1));
  cloud.flippedX = cellDice(cell, 2) < 0.5;
  cloud.setPosition((cellDice(cell, 3) - 0.5) * drift.x, (cellDice(cell, 4) - 0.5) * drift.y);
  return cloud;
}

/** Land that is for sale glitters, each cell at its own pace. */
function addGlitter(fog: Sprite): void {
  const glitter = new Spine('@tiles#json#buy_fog_tile_json');
  glitter.setPosition(fog.width / 2, fog.height / 2);
  glitter.setTimeScale(0.5 + Math.random());
  glitter.setIdle('animation');
  fog.addChild(glitter);
}
