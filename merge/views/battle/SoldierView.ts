import {
  call,
  delay,
  fadeIn,
  fadeOut,
  fadeTo,
  moveBy,
  moveTo,
  type Point,
  removeSelf,
  sequence,
  spawn,
} from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import type { FontStyle } from '../../../framework/core/styles/FontStyle';
import { quarvel } from '../../../framework/quarvel';
import { playOnce } from '../../../framework/ui/spine/playOnce';
import { generateTTFText } from '../../../framework/ui/text/generateTTFText';
import { TIME_SCALE } from '../../minigames/battle/Battle';
import type { BattleSoldier } from '../../minigames/battle/BattleSoldier';
import { soldierStyle } from './battleStyle';
import { FigureView } from './FigureView';
import { HealthBar } from './HealthBar';

/** In front of the fighter and its effects. */
const BAR_ORDER = 10;

/** Converts seconds to battle time, which runs faster. */
const fast = (seconds: number) => seconds / TIME_SCALE;

/** A fighter. The node never moves, only the skeleton in it does. Fighters lower on the screen are in front. */
export class SoldierView extends FigureView {
  private hp?: HealthBar;

  constructor(private readonly soldier: BattleSoldier) {
    const { unit, isEnemy, place } = soldier;
    super(unit, { isEnemy, scale: isEnemy ? soldierStyle.scale.enemy : soldierStyle.scale.soldier });
    this.setPosition(place.x, place.y);
    this.zOrder = -place.y;
    soldier.onAttack = this.createListener(() => this.attack());
    soldier.onTakeDamage = this.createListener((damage) => this.takeDamage(damage));
    soldier.onEvade = this.createListener(() => this.evade());
    soldier.onDead = this.createListener(() => this.die());
  }

  get place(): Point {
    return this.soldier.place;
  }

  isDead(): boolean {
    return this.soldier.isDead();
  }

  /** Places the fighter at the edge of the screen, or as far out as it can run in time. */
  waitAside(edge: number): void {
    const { x, margin } = soldierStyle.march;
    const distance = Math.max(0, Math.min(x, edge - margin - Math.abs(this.place.x)));
    this.figure.x = this.width / 2 + (this.soldier.isEnemy ? distance : -distance);
  }

  /** Runs to the fighter's place in its squad. */
  march(): void {
    const { figure } = this;
    const late = 0.3 * Math.random();
    figure.setAnimation(0, 'run', true);
    const run = moveTo(soldierStyle.march.seconds - late, this.width / 2, figure.y);
    const arrive = call(() => this.rest());
    figure.runAction(sequence(delay(late), run, arrive));
  }

  showHp(): void {
    if (this.hp) return;
    this.hp = new HealthBar(this.soldier);
    this.addChild(this.hp, BAR_ORDER);
    this.scheduleUpdate();
    this.update();
  }

  /** Call it after a change of the screen's shape. */
  fitHp(): void {
    this.hp?.fitScreen();
  }

  /** Keeps the health bar over the figure's head. */
  override update(): void {
    const { figure, hp } = this;
    const rise = figure.scaleY * figure.spine.getRootShift('y');
    hp?.setPosition(this.figureX, this.height + soldierStyle.hp.y + rise);
  }

  /** Where the figure is now: attacks leap at the enemy. */
  private get figureX(): number {
    const { figure } = this;
    return figure.x + figure.scaleX * figure.spine.getRootShift('x');
  }

  hideHp(): void {
    this.hp?.leave(1);
    this.hp = undefined;
  }

  cheer(): void {
    if (!this.isDead()) this.figure.setAnimation(0, 'cheer', true);
  }

  private attack(): void {
    this.figure.setAnimationAndIdleAfter('attack', 'idle');
    const sound = this.soldier.isEnemy ? '@battle#url#battle_ent_attack_effect' : '@battle#url#battle_attack_effect';
    quarvel.audio.playSound(sound, { throttle: 0 });
  }

  private takeDamage(damage: number): void {
    this.showHp();
    this.hp?.refresh();
    playOnce(this, '@battle#json#hit_json', { x: this.figureX, y: this.height / 2, zOrder: 1 });
    this.showBlow(`-${damage}`, FONTS.BATTLE_DAMAGE_TEXT!);
  }

  private evade(): void {
    this.showBlow('messages:SolderView.miss', FONTS.BATTLE_MISS_TEXT!);
  }

  private die(): void {
    this.hp?.leave(fast(0.3));
    this.figure.stopAllActions();
    this.figure.runAction(sequence(fadeOut(fast(0.3)), removeSelf()));
  }

  /** Makes the figure pale for a moment, while a text rises over its head. */
  private showBlow(text: string, font: FontStyle): void {
    this.figure.runAction(sequence(fadeTo(fast(0.5), soldierStyle.pale), fadeTo(fast(0.5), 255)));
    const { y, rise } = soldierStyle.label;
    const label = generateTTFText(text, font);
    label.setPosition(this.figureX, this.height + y);
    label.opacity = 0;
    this.addChild(label, BAR_ORDER);
    const fly = sequence(delay(fast(0.1)), moveBy(fast(0.3), 0, rise));
    const appear = sequence(fadeIn(fast(0.1)), delay(fast(0.2)), fadeOut(fast(0.1)));
    label.runAction(sequence(spawn(fly, appear), removeSelf()));
  }
}
