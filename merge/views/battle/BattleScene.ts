import { ColorLayer, delay, fadeTo, jumpBy, Node, type Point, scaleTo, sequence } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { quarvel } from '../../../framework/quarvel';
import { FixedWidthScene } from '../../../framework/ui/scene/FixedWidthScene';
import { getSceneSize } from '../../../framework/ui/scene/getSceneSize';
import type { BackgroundStyle, MusicStyle } from '../../../framework/ui/scene/sceneStyle';
import type { Spine } from '../../../framework/ui/spine/Spine';
import { generateTTFText } from '../../../framework/ui/text/generateTTFText';
import { Battle } from '../../minigames/battle/Battle';
import { miniGameVisit } from '../../model/miniGameVisit';
import { playEffect } from '../../model/playEffect';
import type { BattlePlan } from '../../progression/fog/FogBlock';
import { playOnce } from '../units/playOnce';
import { battleSceneStyle } from './battleStyle';
import { FigureView } from './FigureView';
import { SoldierView } from './SoldierView';

const SHADE_ORDER = 10;
const BANNER_ORDER = 20;

/**
 * The battlefield on which the player's soldiers fight for new land, while he watches. A victory goes home with him:
 * there the land opens and is paid for. Who leaves before has lost nothing.
 */
export class BattleScene extends FixedWidthScene {
  static override readonly BUNDLES = ['battle', 'game'];

  /** So the camera can step back and the picture still covers the window. */
  protected override readonly bgScaleMargin = 1.12;
  readonly battle: Battle;
  private readonly field = new Node();
  private readonly shade = new ColorLayer();
  private readonly fighters: readonly SoldierView[];
  /** The two who only watch. */
  private readonly hero: FigureView;
  private readonly enemyHero: FigureView;

  constructor(plan: BattlePlan) {
    super('battle');
    this.battle = new Battle(plan);
    const { hero, enemyHero, soldiers, enemies } = this.battle;
    this.hero = new FigureView(hero, { scale: battleSceneStyle.hero.scale });
    this.enemyHero = new FigureView(enemyHero, { scale: battleSceneStyle.enemyHero.scale, isEnemy: true });
    this.fighters = [...soldiers, ...enemies].map((soldier) => new SoldierView(soldier));
    for (const figure of [this.hero, this.enemyHero, ...this.fighters]) this.field.addChild(figure);
    this.scene.addChild(this.field);
    this.scene.addChild(this.shade, SHADE_ORDER);
    this.shade.opacity = battleSceneStyle.shade;
    this.placeParts();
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

  /** The squads march up, and two blades cross. */
  protected override displayIntro(done: () => void): void {
    for (const fighter of this.fighters) fighter.march();
    playEffect('battle', 'battle_start_effect');
    this.moveCamera(1);
    this.playBanner('@battle#json#versus_json', () => {
      this.shade.runAction(fadeTo(0.2, 0));
      for (const fighter of this.fighters) fighter.showHp();
      this.battle.runBattle();
      done();
    });
  }

  override onReplace(): void {
    this.battle.stop();
  }

  override onChangeSize(options?: { force?: boolean }): void {
    const { width, height } = getSceneSize();
    this.scene.setContentSize2(width, height);
    this.background?.node.setPosition(width / 2, height / 2);
    super.onChangeSize(options);
    this.placeParts();
  }

  private placeParts(): void {
    const { width, height } = this.scene;
    this.placeField(width, height);
    // The shade covers the window also while the camera is far away.
    const reach = 1.1 / battleSceneStyle.farAway;
    this.shade.setContentSize(width * reach, height * reach);
    this.shade.setPosition((width * (1 - reach)) / 2, (height * (1 - reach)) / 2);
  }

  /** The squads fill the screen: a few fighters are seen from nearer, many on a narrow screen from farther away. */
  private placeField(width: number, height: number): void {
    const { field, battle } = this;
    const { margin, zoom: nearest } = battleSceneStyle;
    const places = [...battle.soldiers, ...battle.enemies].map(({ place }) => place);
    const reach = Math.max(...places.map(({ x }) => Math.abs(x))) + margin.x;
    const [low, high] = [Math.min(...places.map(({ y }) => y)), Math.max(...places.map(({ y }) => y))];
    const zoom = Math.min(nearest, width / 2 / reach, height / (high - low + margin.y));
    field.setScale(zoom);
    field.setPosition(width / 2, height / 2 - (zoom * (low + high)) / 2);
    const room = { reach, edge: width / 2 / zoom };
    this.placeWatcher(this.hero, battleSceneStyle.hero, room);
    this.placeWatcher(this.enemyHero, battleSceneStyle.enemyHero, room);
  }

  /** Who watches stands beside the squads, as far as there is room. */
  private placeWatcher(view: FigureView, { x, y }: Point, { reach, edge }: { reach: number; edge: number }): void {
    const distance = Math.min(Math.abs(x), edge - view.width / 3);
    view.visible = distance > reach;
    view.setPosition(Math.sign(x) * distance, y / this.field.scaleY);
    view.zOrder = -y;
  }

  private win(): void {
    quarvel.metha.displayWhenFreeFocus({
      focus: 'VictoryBattle',
      action: (next) => {
        miniGameVisit.end({ fog: true });
        this.celebrate(() => quarvel.metha.gotoMainScene(next));
      },
    });
  }

  private celebrate(done: () => void): void {
    for (const fighter of this.fighters) {
      fighter.hideHp();
      fighter.cheer();
    }
    this.enemyHero.runAction(jumpBy(1.6, battleSceneStyle.flight));
    playEffect('battle', 'battle_win_effect');
    this.moveCamera(battleSceneStyle.farAway);
    this.shade.runAction(fadeTo(0.3, battleSceneStyle.shade));
    const banner = this.playBanner('@battle#json#victory_json', done);
    const { width } = battleSceneStyle.banner;
    const text = generateTTFText('messages:VICTORY', FONTS.BATTLE_VICTORY_TEXT!);
    text.fitTo(width);
    const { scaleX: size } = text;
    text.setPosition(banner.width / 2, banner.height / 2);
    text.setScale(0);
    text.runAction(sequence(delay(0.3), scaleTo(0.2, size), scaleTo(1.95, 1.1 * size), scaleTo(0.1, 0)));
    banner.addChild(text);
  }

  private playBanner(json: string, onEnd: () => void): Spine {
    const { width, height } = this.scene;
    const y = height / 2 + battleSceneStyle.banner.y;
    const banner = playOnce(this.scene, json, { x: width / 2, y, zOrder: BANNER_ORDER, onEnd });
    banner.setScale(Math.min(1, width / banner.width));
    return banner;
  }

  private moveCamera(scale: number): void {
    this.scene.runAction(scaleTo(2, scale));
  }
}
