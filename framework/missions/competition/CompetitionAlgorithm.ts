import { Random } from '../../core/Random';
import { ONE_HOUR, ONE_MINUTE } from '../../core/time/durations';
import { parseInterval } from '../../core/time/parseInterval';
import { quarvel } from '../../quarvel';
import type { CompetitionRules } from '../MissionEntry';
import type { Competition } from './Competition';
import type { Competitor } from './Competitor';

/** Speed of the opponents and the time in which they play. */
export interface CompetitionPace extends Omit<CompetitionRules, 'amount' | 'step'> {
  /** Now by default. */
  start?: number;
  finish?: number;
  /** Interval between `start` and `finish`, such as "3 hours", in place of `finish`. */
  duration?: string;
  /** Points that an opponent gains at a time, as in `CompetitionRules`; 1 by default. */
  step?: readonly number[];
  /** Milliseconds between two gains of an opponent of normal strength. */
  gainTime?: number;
  /** Amount at which a competitor has finished. */
  maxResult?: number;
  /** Factor of an opponent's speed when its next gain may finish the race. */
  botFinishCoef?: number;
  /** True when an opponent's `force` is its speed factor instead of an index of `forceCoefs`. */
  useRealForce?: boolean;
  /** False when opponents don't play while the game is closed. */
  offlineProcess?: boolean;
  /** Time up to which the opponents have been simulated; `start` by default. */
  lastProcessed?: number;
}

/** Steps of the simulation. */
const ONLINE_STEP = parseInterval('5 seconds');
const OFFLINE_STEP = 10 * ONE_MINUTE;
/** Factor of all speeds while the game is closed. */
const OFFLINE_COEF = 0.3;
const GAIN_TIME = 3 * ONE_MINUTE;
/** Opponents of shorter events don't sleep. */
const SHORTEST_WITH_SLEEP = ONE_HOUR;

const BOT_MAX_FORCE = 10;
const forceCoefs = [0, 0.03, 0.08, 0.15, 0.25, 0.35, 0.5, 0.7, 1, 1.5, 2];

/** Simulates the opponents: every few seconds, and at the start for the time in which the game was closed. */
export class CompetitionAlgorithm {
  /** Time up to which the opponents have been simulated. */
  lastProcessed: number;
  private readonly pace: CompetitionPace & { start: number; finish: number };
  private timer?: ReturnType<typeof setInterval>;

  constructor(
    private readonly competition: Competition,
    { start = Date.now(), duration = '0', finish = start + parseInterval(duration), ...pace }: CompetitionPace,
  ) {
    this.pace = { ...pace, start, finish };
    this.lastProcessed = pace.lastProcessed ?? start;
  }

  start(): void {
    const { competition } = this;
    const [first] = competition.listOpponents();
    if (first && first.force === undefined) this.prepareFromScratch();
    if (!competition.running) return;
    this.processElapsed();
    this.timer = setInterval(() => this.processElapsed(), ONLINE_STEP);
  }

  stop(): void {
    clearInterval(this.timer);
  }

  /** Pauses all opponents. Further calls prolong the pause. */
  freeze(milliseconds: number): void {
    this.lastProcessed = Math.max(Date.now(), this.lastProcessed) + milliseconds;
  }

  private prepareFromScratch(): void {
    const { minBotForce = 0 } = this.pace;
    for (const opponent of this.competition.listOpponents()) {
      const force = Math.max(minBotForce, Random.random(0, BOT_MAX_FORCE, false));
      Object.assign(opponent, { amount: 0, force, sleep: this.generateSleepPeriod() });
    }
    this.competition.save();
  }

  /** Returns a random period of a quarter to a half of the event. */
  private generateSleepPeriod(): Competitor['sleep'] {
    const { start, finish } = this.pace;
    const duration = finish - start;
    if (duration < SHORTEST_WITH_SLEEP) return undefined;
    const length = Math.floor((duration / 4) * (1 + Math.random()));
    const s = start + Math.floor(Math.random() * (duration - length));
    return { s, f: s + length };
  }

  /** Simulates the time since the last call, a long absence in large steps and its end in small ones. */
  processElapsed(): void {
    const end = Math.min(Date.now(), this.pace.finish);
    if (this.lastProcessed > end) return;
    const { offlineProcess = true } = this.pace;
    while (offlineProcess && this.lastProcessed < end - 2 * OFFLINE_STEP) this.process(OFFLINE_STEP, OFFLINE_COEF);
    while (this.lastProcessed < end - ONLINE_STEP / 2) this.process(ONLINE_STEP, 1);
    this.lastProcessed = end;
    this.competition.save();
  }

  private process(step: number, coef: number): void {
    this.lastProcessed += step;
    const { gainTime = GAIN_TIME, maxResult } = this.pace;
    const gainers = this.competition
      .listOpponents()
      .filter((opponent) => opponent.amount !== maxResult)
      .filter((opponent) => Math.random() < ((coef * step) / gainTime) * this.calcSpeed(opponent));
    for (const opponent of gainers) this.competition.update(opponent, opponent.amount + this.drawGain());
  }

  /** Returns an opponent's speed factor. It falls when the opponent leads and rises when it is far behind. */
  private calcSpeed({ amount, force = 0, sleep }: Competitor): number {
    if (sleep && sleep.s <= this.lastProcessed && this.lastProcessed <= sleep.f) return 0;
    const { forceCoef, noPlayerEpisodeCoef, useRealForce } = this.pace;
    const strength = useRealForce ? force : (forceCoefs[force] ?? 2) * (forceCoef || 1);
    return (
      strength *
      this.calcDistanceCoef(amount) *
      this.calcFinishCoef(amount) *
      (noPlayerEpisodeCoef ? 1 : calcEpisodeCoef())
    );
  }

  private calcDistanceCoef(amount: number): number {
    const {
      botAheadPlayerCoef = 0.3,
      botAheadPlayerBigDifferenceCoef = 0.1,
      playerAheadBotCoef = 1,
      playerAheadBotBigDifferenceCoef = 2,
      bigDistanceLength,
    } = this.pace;
    const ahead = amount - this.competition.getPlayerAmount();
    const isFar = Math.abs(ahead) > (bigDistanceLength || 5) * this.getMeanGain();
    if (ahead < 0) return playerAheadBotCoef * (isFar ? playerAheadBotBigDifferenceCoef : 1);
    return botAheadPlayerCoef * (isFar ? botAheadPlayerBigDifferenceCoef : 1);
  }

  /** In a race with a `maxResult`, opponents start fast and become slower. */
  private calcFinishCoef(amount: number): number {
    const { maxResult = 0, botFinishCoef } = this.pace;
    const isNearlyDone = maxResult > 0 && amount + this.getMeanGain() >= maxResult;
    const last = (isNearlyDone && botFinishCoef) || 1;
    if (maxResult < 2) return last;
    const half = (maxResult - 1) / 2;
    return (1.25 - (0.75 * (amount - half)) / half) * last;
  }

  private getMeanGain(): number {
    const { step = [1] } = this.pace;
    return step.reduce((sum, gain) => sum + gain, 0) / step.length;
  }

  private drawGain(): number {
    const { step = [1] } = this.pace;
    return step.length === 2 ? Random.random(step[0]!, step[1], false) : Random.choose(step, false)!;
  }
}

/** Returns a factor that makes opponents of beginners slower. */
function calcEpisodeCoef(): number {
  const { episode } = quarvel.user;
  if (episode < 5) return 0.1;
  return episode < 10 ? 0.13 : 0.15;
}
