export const ACTOR_ANIMATIONS = {
  ENEMY_ATTACK: 'attack',
  ATTACK1: 'attack1',
  ATTACK2: 'attack2',
  ATTACK3: 'attack3',
  ATTACK4: 'attack4',
  IDLE: 'idle',
  HURT: 'hurt',
  HURT2: 'hurt2',
  DIE: 'die',
  DIE_IDLE: 'die_idle',
  HEAL: 'heal',
  REVIVE: 'revive',
  GUN: 'punish',
} as const;

export type ActorAnimation = (typeof ACTOR_ANIMATIONS)[keyof typeof ACTOR_ANIMATIONS];

/** Time after which a character that was hurt reacts to the next hit. */
const HURT_MS = 300;
/** Animations that interrupt every other one. */
const strong: readonly ActorAnimation[] = ['punish', 'die', 'die_idle', 'revive', 'heal', 'attack'];

const isHurt = (name: ActorAnimation) => name === 'hurt' || name === 'hurt2';

/** Decides which action a fighting character may start: a dead one can only be revived. */
export class ActorState {
  alive = true;
  private action?: { name: ActorAnimation; startedAt: number };

  /** Starts an action. Returns false, and changes nothing, while a more important one runs. */
  start(name: ActorAnimation): boolean {
    if (!this.alive && name !== 'revive') return false;
    if (this.action && !this.canInterrupt(name, this.action)) return false;
    this.alive = name !== 'die' && name !== 'die_idle';
    this.action = { name, startedAt: Date.now() };
    return true;
  }

  finish(): void {
    this.action = undefined;
  }

  private canInterrupt(
    next: ActorAnimation,
    { name, startedAt }: { name: ActorAnimation; startedAt: number },
  ): boolean {
    if (!isHurt(next)) return strong.includes(next);
    return isHurt(name) ? Date.now() - startedAt > HURT_MS : /^attack\d$/.test(name);
  }
}
