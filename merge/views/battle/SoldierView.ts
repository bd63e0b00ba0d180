import {
  call,
  delay,
  fadeIn,
  fadeOut,
  jumpTo,
  moveBy,
  moveTo,
  removeSelf,
  Sprite,
  sequence,
  show,
  spawn,
  tintTo,
} from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import type { FontStyle } from '../../../framework/core/styles/FontStyle';
import { quarvel } from '../../../framework/quarvel';
import { generateTTFText } from '../../../framework/ui/text/generateTTFText';
import { TIME_SCALE } from '../../minigames/battle/Battle';
import type { BattleSoldier } from '../../minigames/battle/BattleSoldier';
import { playOnce } from '../units/playOnce';
import { soldierStyle } from './battleStyle';
import { FigureView } from './FigureView';
import { HealthBar } from './HealthBar';

/** Soldiers of this rank shoot from where they stand; all others run to their enemy and back. */
const ARCHER = 2;
/** The share of a shot's time until the arrow leaves the bow. */
const AIMING = 0.65;
/** In front of all fighters. */
const BAR_ORDER = 1000;
const LABEL_ORDER = 1001;
const HURT = 0xff6b6b;
const WHITE = 0xffffff;

/** Seconds of the fight as they pass on the battlefield. */
const fast = (seconds: number) => seconds / TIME_SCALE;

/** A fighter. Who stands nearer to the player is drawn in front; how he is stands over his place, wherever he runs. */
export class SoldierView extends FigureView {
  private hp?: HealthBar;

  constructor(private readonly soldier: BattleSoldier) {
    const { unit, isEnemy, place } = soldier;
    super(unit, { isEnemy, scale: isEnemy ? soldierStyle.scale.enemy : soldierStyle.scale.soldier });
    this.setPosition(place.x + (isEnemy ? 1 : -1) * soldierStyle.march.x, place.y);
    this.zOrder = -place.y;
    soldier.onAttack = this.createListener((target) => this.attack(target));
    soldier.onTakeDamage = this.createListener((damage) => this.takeDamage(damage));
    soldier.onEvade = this.createListener(() => this.evade());
    soldier.onDead = this.createListener(() => this.die());
  }

  /** Runs from the camp to his place. */
  march(): void {
    const { x, y } = this.soldier.place;
    const late = 0.3 * Math.random();
    this.figure.setAnimation(0, 'run', true);
    const arrive = call(() => this.rest());
    this.runAction(sequence(delay(late), moveTo(soldierStyle.march.seconds - late, x, y), arrive));
  }

  showHp(): void {
    if (this.hp) return;
    const { x, y } = this.soldier.place;
    this.hp = new HealthBar(this.soldier);
    this.hp.setPosition(x, y + this.height / 2 + soldierStyle.hp.y);
    this.parent?.addChild(this.hp, BAR_ORDER);
  }

  hideHp(): void {
    this.hp?.leave(1);
    this.hp = undefined;
  }

  cheer(): void {
    if (!this.soldier.isDead()) this.figure.setAnimation(0, 'cheer', true);
  }

  private attack(target: BattleSoldier): void {
    const { unit, isEnemy, attackTime } = this.soldier;
    this.figure.setAnimationAndIdleAfter('attack', 'idle');
    const sound = isEnemy ? 'battle_ent_attack_effect' : 'battle_attack_effect';
    quarvel.audio.playSound(`@battle#url#${sound}`, { throttle: 0 });
    if (!isEnemy && unit.stage === ARCHER) this.shoot(target, fast(attackTime / 1000));
    else this.strike(target, fast(attackTime / 1000));
  }

  private strike(target: BattleSoldier, seconds: number): void {
    const { place, isEnemy } = this.soldier;
    const { reach, jump: height } = soldierStyle;
    const x = target.place.x + (isEnemy ? reach : -reach);
    this.zOrder = 1 - target.place.y;
    const goHome = sequence(
      delay(fast(0.2)),
      jumpTo(fast(0.5), { ...place, height: height / 2 }),
      call(() => {
        this.zOrder = -place.y;
      }),
    );
    this.runAction(sequence(jumpTo(seconds, { x, y: target.place.y, height }), goHome));
  }

  private shoot({ place }: BattleSoldier, seconds: number): void {
    const arrow = new Sprite('@battle#frame#arrow');
    arrow.setPosition(this.x + this.width / 4, this.y);
    arrow.rotation = (-Math.atan2(place.y - arrow.y, place.x - arrow.x) * 180) / Math.PI;
    arrow.visible = false;
    this.parent?.addChild(arrow, this.zOrder + 1);
    const flight = moveTo(seconds * (1 - AIMING), place.x, place.y);
    arrow.runAction(sequence(delay(seconds * AIMING), show(), flight, removeSelf()));
  }

  private takeDamage(damage: number): void {
    this.showHp();
    this.hp?.refresh();
    playOnce(this, '@battle#json#hit_json', { x: this.width / 2, y: this.height / 2, zOrder: 1 });
    this.figure.runAction(sequence(tintTo(fast(0.1), HURT), tintTo(fast(0.4), WHITE)));
    this.recoil(18);
    this.showLabel(`-${damage}`, FONTS.BATTLE_DAMAGE_TEXT!);
  }

  private evade(): void {
    this.recoil(60);
    this.showLabel('messages:SolderView.miss', FONTS.BATTLE_MISS_TEXT!);
  }

  private die(): void {
    this.stopAllActions();
    this.hp?.leave(fast(0.3));
    this.figure.runAction(fadeOut(fast(0.3)));
    playOnce(this, '@battle#json#fall_json', { x: this.width / 2, y: this.height / 2, onEnd: () => this.leave() });
  }

  private leave(): void {
    this.runAction(removeSelf());
  }

  /** Back from the blow, and into his place again. */
  private recoil(distance: number): void {
    const way = this.soldier.isEnemy ? distance : -distance;
    this.figure.runAction(sequence(moveBy(fast(0.12), way, 0), moveBy(fast(0.25), -way, 0)));
  }

  /** Rises over the fighter's head. */
  private showLabel(text: string, font: FontStyle): void {
    const { y, rise } = soldierStyle.label;
    const label = generateTTFText(text, font);
    label.setPosition(this.x, this.y + this.height / 2 + y);
    label.opacity = 0;
    this.parent?.addChild(label, LABEL_ORDER);
    const fly = sequence(delay(fast(0.1)), moveBy(fast(0.7), 0, rise));
    const appear = sequence(fadeIn(fast(0.1)), delay(fast(0.45)), fadeOut(fast(0.25)));
    label.runAction(sequence(spawn(fly, appear), removeSelf()));
  }
}
