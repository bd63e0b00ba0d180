import { noop } from '../../../framework/core/noop';
import { Random } from '../../../framework/core/Random';
import { BaseGame } from '../../../framework/minigames/BaseGame';
import { quarvel } from '../../../framework/quarvel';
import { getLastStage } from '../../model/families/Families';
import { Game } from '../../model/Game';
import type { UnitKind } from '../../model/UnitRecord';
import type { BattlePlan } from '../../progression/fog/FogBlock';
import { BattleSoldier } from './BattleSoldier';
import { getPlace } from './battlefield';
import { chooseForces } from './chooseForces';

/** Divides all durations of the battle. */
export const TIME_SCALE = 1.4;
const INITIATIVE = 10;

/**
 * The battle for a piece of land. It runs without the player, and a squad of at least one soldier always wins. The same
 * player and land give the same squads.
 */
export class Battle extends BaseGame {
  onWin: () => void = noop;
  onLose: () => void = noop;

  /** The leaders only watch. */
  readonly hero: UnitKind;
  readonly enemyHero: UnitKind;
  readonly soldiers: readonly BattleSoldier[];
  readonly enemies: readonly BattleSoldier[];
  /** Fighters in order of their turns. */
  private moves: BattleSoldier[] = [];

  constructor({ force, hero, enemies }: BattlePlan) {
    super();
    this.hero = { code: hero, stage: getLastStage(hero) };
    this.enemyHero = { code: `${Random.choose(enemies)}generator`, stage: 1 };
    this.seedRandom();
    const forces = chooseForces(force);
    this.soldiers = forces.soldiers.map((one, index) => new BattleSoldier(this, one, getPlace('soldiers', index)));
    this.enemies = forces.enemies.map((one, index) => new BattleSoldier(this, one, getPlace('enemies', index), true));
  }

  runBattle(): void {
    this.seedRandom();
    this.moves = [...this.soldiers, ...this.enemies];
    for (const soldier of this.moves) soldier.initiative = Random.random(0, INITIATIVE);
    this.sortMoves();
    this.makeMove();
  }

  /** Returns the nearest living fighter of the other side. */
  findTarget({ place, isEnemy }: BattleSoldier): BattleSoldier | undefined {
    const others = (isEnemy ? this.soldiers : this.enemies).filter((soldier) => !soldier.isDead());
    const distanceTo = ({ place: { x, y } }: BattleSoldier) => (x - place.x) ** 2 + (y - place.y) ** 2;
    return others.sort((a, b) => distanceTo(a) - distanceTo(b))[0];
  }

  /** Calls back after a delay, unless the battle has stopped by then. */
  schedule(callback: () => void, milliseconds: number): void {
    this.counter.setTimeout(callback, milliseconds / TIME_SCALE);
  }

  private makeMove(): void {
    if (this.isOver()) return;
    const attacker = this.findAttacker();
    if (attacker) {
      attacker.initiative += INITIATIVE;
      this.sortMoves();
    }
    const pause = 2 / (this.moves.length + 1) + Random.nextDouble();
    this.schedule(() => this.makeMove(), Math.floor(1000 * pause));
  }

  /** Returns the first fighter that is ready to strike. Dead ones are removed on their turn. */
  private findAttacker(): BattleSoldier | undefined {
    for (const soldier of [...this.moves]) {
      if (soldier.isDead()) this.moves.splice(this.moves.indexOf(soldier), 1);
      else if (soldier.attack()) return soldier;
    }
    return undefined;
  }

  private isOver(): boolean {
    const isBeaten = (side: readonly BattleSoldier[]) => side.every((soldier) => soldier.isDead());
    if (!isBeaten(this.soldiers) && !isBeaten(this.enemies)) return false;
    this.stop();
    if (isBeaten(this.soldiers)) this.onLose();
    else this.onWin();
    return true;
  }

  private sortMoves(): void {
    this.moves.sort((a, b) => a.initiative - b.initiative);
  }

  private seedRandom(): void {
    const { x, y } = Game.currentMiniGame!;
    Random.seed(`${quarvel.user.id}${1000 * x + y}`);
  }
}
