import {
  ColorLayer,
  call,
  delay,
  ease,
  easeInOut,
  easeOut,
  fadeOut,
  fadeTo,
  moveBy,
  Node,
  type Point,
  Sprite,
  scaleTo,
  sequence,
  spawn,
} from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { quarvel } from '../../../framework/quarvel';
import { FixedWidthScene } from '../../../framework/ui/scene/FixedWidthScene';
import type { BackgroundStyle, MusicStyle } from '../../../framework/ui/scene/sceneStyle';
import { playOnce } from '../../../framework/ui/spine/playOnce';
import type { Spine } from '../../../framework/ui/spine/Spine';
import { generateTTFText } from '../../../framework/ui/text/generateTTFText';
import { Battle } from '../../minigames/battle/Battle';
import { miniGameVisit } from '../../model/miniGameVisit';
import type { BattlePlan } from '../../progression/fog/FogBlock';
import { battleSceneStyle } from './battleStyle';
import { FigureView } from './FigureView';
import { type FieldFrame, frameField } from './frameField';
import { SoldierView } from './SoldierView';

const FOREGROUND_ORDER = 5;
const SHADE_ORDER = 10;
const BANNER_ORDER = 20;
/** Half the visible width of a leader, as a fraction of its node's width. */
const HALF_WIDTH = 0.42;

/**
 * The battle for a fog block. It runs by itself; the player watches. A victory is stored at once, and the land opens
 * after the return to the island. Leaving earlier costs nothing.
 */
export class BattleScene extends FixedWidthScene {
  /** Enlarges the background, so that it covers the screen while the camera is farther away. */
  protected override readonly bgScaleMargin = 1.12;
  readonly battle: Battle;
  private readonly field = new Node();
  private readonly foreground = new Sprite('@battle#frame#foreground');
  private readonly shade = new ColorLayer();
  private readonly fighters: readonly SoldierView[];
  /** The leaders of both sides. They don't fight. */
  private readonly hero: FigureView;
  private readonly enemyHero: FigureView;
  /** The latest "versus" or "victory" banner. */
  private banner?: Spine;
  private isWon = false;

  constructor(plan: BattlePlan) {
    super('battle');
    this.battle = new Battle(plan);
    const { hero, enemyHero, soldiers, enemies } = this.battle;
    this.hero = new FigureView(hero, { scale: battleSceneStyle.hero.scale });
    this.enemyHero = new FigureView(enemyHero, { scale: battleSceneStyle.enemyHero.scale, isEnemy: true });
    this.fighters = [...soldiers, ...enemies].map((soldier) => new SoldierView(soldier));
    for (const figure of [this.hero, this.enemyHero, ...this.fighters]) this.field.addChild(figure);
    this.scene.addChild(this.field);
    this.scene.addChild(this.foreground, FOREGROUND_ORDER);
    this.scene.addChild(this.shade, SHADE_ORDER);
    this.shade.opacity = battleSceneStyle.shade;
    this.placeParts();
    for (const fighter of this.fighters) fighter.waitAside(this.scene.width / 2 / this.field.scaleX);
    this.battle.onWin = this.createListener(() => this.win());
    this.battle.onLose = this.createListener(() => this.closeAction());
  }

  protected override ctorCustomize(): void {
    this.scene.setScale(battleSceneStyle.farAway);
  }

  protected override getBackgroundStyles(): BackgroundStyle {
    return { background: '@battle#url#background' };
  }

  protected override getAudioStyles(): MusicStyle {
    return { res: '@battle#url#battle_background_effect', delay: 0.5 };
  }

  /** Plays the arrival of both squads and the "versus" banner, then starts the fight. */
  protected override displayIntro(done: () => void): void {
    for (const fighter of this.fighters) fighter.march();
    quarvel.audio.playSound('@battle#url#battle_start_effect');
    this.moveCamera(1);
    const showHp = call(() => {
      for (const fighter of this.fighters) fighter.showHp();
    });
    this.field.runAction(sequence(delay(battleSceneStyle.showHp.delay), showHp));
    this.playBanner('@battle#json#versus_json', () => {
      this.shade.runAction(fadeTo(0.2, 0));
      this.battle.runBattle();
      done();
    });
  }

  override onReplace(): void {
    this.battle.stop();
  }

  protected override placeParts(): void {
    const { width, height } = this.scene;
    this.placeField(width, height);
    // The shade must cover the screen also while the camera is farther away.
    const reach = 1.1 / battleSceneStyle.farAway;
    this.shade.setContentSize(width * reach, height * reach);
    this.shade.setPosition((width * (1 - reach)) / 2, (height * (1 - reach)) / 2);
    this.placeBanner();
    if (this.isWon) this.showWinners();
  }

  private placeField(width: number, height: number): void {
    const { field, fighters, foreground } = this;
    const offset = this.getBandHeight();
    const frame = frameField(
      fighters.map(({ place }) => place),
      { width, height: height + 2 * offset },
    );
    foreground.visible = frame.isHigh && frame.behind !== undefined;
    foreground.setScale((width * this.bgScaleMargin) / foreground.width);
    foreground.setAnchorPoint(0.5, 0);
    foreground.setPosition(width / 2, -offset);
    field.setScale(frame.zoom);
    field.setPosition(width / 2, height / 2 - frame.zoom * frame.middle);
    this.placeLeader(this.hero, battleSceneStyle.hero, frame);
    this.placeLeader(this.enemyHero, battleSceneStyle.enemyHero, frame);
    for (const fighter of fighters) fighter.fitHp();
  }

  /** Places a leader beside its squad, or behind it where the screen is too narrow. */
  private placeLeader(view: FigureView, { x, y }: Point, { zoom, edge, behind }: FieldFrame): void {
    const scale = behind === undefined ? 1 : battleSceneStyle.leaders.scale;
    const distance = Math.min(Math.abs(x), edge - battleSceneStyle.leaders.edge - HALF_WIDTH * scale * view.width);
    view.setScale(scale);
    view.setPosition(Math.sign(x) * distance, behind ?? y / zoom);
    view.zOrder = -view.y;
  }

  /** Stores the victory first: the celebration may have to wait for a free focus. */
  private win(): void {
    miniGameVisit.end({ fog: true });
    this.displayWhenFree({
      focus: 'VictoryBattle',
      action: (next) => this.celebrate(() => quarvel.metha.gotoMainScene(next)),
    });
  }

  private celebrate(done: () => void): void {
    for (const fighter of this.fighters) {
      fighter.hideHp();
      fighter.cheer();
    }
    quarvel.audio.playSound('@battle#url#battle_win_effect');
    this.moveCamera(battleSceneStyle.farAway);
    this.shade.runAction(fadeTo(0.3, battleSceneStyle.shade));
    this.isWon = true;
    this.showWinners();
    const banner = this.playBanner('@battle#json#victory_json', done);
    const { width } = battleSceneStyle.banner;
    const text = generateTTFText('messages:VICTORY', FONTS.BATTLE_VICTORY_TEXT!);
    text.fitTo(width);
    text.setPosition(banner.width / 2, banner.height / 2);
    text.setScale(0);
    // The text is readable early on, then grows slowly, and disappears with the banner.
    text.runAction(
      sequence(delay(0.63), ease(scaleTo(1.83, 1.1), easeOut(4)), spawn(scaleTo(0.15, 0.3), fadeOut(0.15))),
    );
    banner.addChild(text);
  }

  /** Moves the field down, so that the banner doesn't cover the winners. */
  private showWinners(): void {
    const { field, scene } = this;
    const boxes = this.fighters.filter((fighter) => !fighter.isDead()).map((fighter) => fighter.getBoundingBox());
    const top = field.y + field.scaleY * Math.max(...boxes.map(({ y, height }) => y + height));
    const bottom = field.y + field.scaleY * Math.min(...boxes.map(({ y }) => y));
    const way = Math.min(top - scene.height / 2 + battleSceneStyle.banner.depth, bottom);
    field.stopAllActions();
    if (way > 0) field.runAction(ease(moveBy(0.8, 0, -way), easeInOut(2)));
  }

  private playBanner(json: string, onEnd: () => void): Spine {
    this.banner = playOnce(this.scene, json, { x: 0, y: 0, zOrder: BANNER_ORDER, onEnd });
    this.placeBanner();
    return this.banner;
  }

  private placeBanner(): void {
    const { banner, scene } = this;
    banner?.setPosition(scene.width / 2, scene.height / 2);
    banner?.setScale(Math.min(1, scene.width / banner.width));
  }

  private moveCamera(scale: number): void {
    this.scene.runAction(scaleTo(2, scale));
  }
}
