import type { Point } from '../../../engine';
import { noop } from '../../../framework/core/noop';
import { Random } from '../../../framework/core/Random';
import type { UnitKind } from '../../model/UnitRecord';
import type { Battle } from './Battle';
import type { Fighter } from './chooseForces';

const CHANCE_TO_EVADE = 0.1;

/** A fighter of either side. */
export class BattleSoldier {
  onAttack: () => void = noop;
  onTakeDamage: (damage: number) => void = noop;
  onEvade: () => void = noop;
  onDead: () => void = noop;

  readonly unit: UnitKind;
  readonly maxHp: number;
  hp: number;
  /** The fighter with the lowest value has the next turn. */
  initiative = 0;
  /** False from the start of a strike until the fighter has recovered. */
  ready = true;

  constructor(
    private readonly battle: Battle,
    private readonly fighter: Fighter,
    readonly place: Point,
    readonly isEnemy = false,
  ) {
    this.unit = fighter.unit;
    this.maxHp = this.hp = fighter.hp;
  }

  isDead(): boolean {
    return this.hp <= 0;
  }

  /** The player's last soldier can't die, so the player always wins. */
  canDie(): boolean {
    return this.isEnemy || this.battle.soldiers.filter((soldier) => !soldier.isDead()).length > 1;
  }

  /** Strikes the nearest enemy. Returns false while the fighter can't. */
  attack(): boolean {
    const target = this.ready && this.battle.findTarget(this);
    if (!target) return false;
    const { attackTime, recoveryTime, damage } = this.fighter;
    this.ready = false;
    this.onAttack();
    this.battle.schedule(() => target.takeDamage(damage), attackTime);
    this.battle.schedule(() => {
      this.ready = true;
    }, recoveryTime);
    return true;
  }

  takeDamage(damage: number): void {
    if (this.isDead()) return;
    if (Random.nextDouble() < CHANCE_TO_EVADE || (damage >= this.hp && !this.canDie())) {
      this.onEvade();
      return;
    }
    this.hp = Math.max(0, this.hp - damage);
    this.onTakeDamage(damage);
    if (this.isDead()) this.onDead();
  }
}
