import { noop } from '../../core/noop';
import { Random } from '../../core/Random';
import { read } from '../../core/read';
import { DataLoader } from '../../data/DataLoader';
import { DataLoaderTypes } from '../../data/DataLoaderTypes';
import { missionTypes } from '../../data/missionTypes';
import { quarvel } from '../../quarvel';
import type { Mission } from '../Mission';
import { CompetitionAlgorithm, type CompetitionPace } from './CompetitionAlgorithm';
import { type Competitor, type Profile, readCompetitor } from './Competitor';

export interface CompetitionOptions {
  /** Part of the storage key. */
  type: number | string;
  /** False for short races, which aren't stored. */
  store?: boolean;
  /** Number of opponents. */
  amount: number;
  /** False when the race goes on after all opponents have finished. */
  lose?: boolean;
  /** Fixed opponents. Without them, placeholders get profiles as these become available. */
  players?: Competitor[];
  playerResult?: number;
  /** Number of the level in which a race takes place. */
  level?: number;
  algo: CompetitionPace;
}

const readSaved = read.record(
  {
    results: read.list(readCompetitor),
    /** Time up to which the opponents have been simulated. */
    algorithm: read.time,
    level: read.whole(0),
  },
  'results',
);

const { TYPE_COMBO, TYPE_COLLECT_MARK, TYPE_BURN_NEARBY, TYPE_LETTER } = missionTypes;
/** Tournaments that old versions stored without their type. */
const oldTypes: readonly (number | string)[] = [TYPE_COMBO, TYPE_COLLECT_MARK, TYPE_BURN_NEARBY, TYPE_LETTER];

const keyOf = (type: CompetitionOptions['type']): string => `${DataLoaderTypes.COMPETITION}_${type}`;

/** Results of a competition between the player and simulated opponents. */
export class Competition {
  static optionsByMission(mission: Mission): CompetitionOptions {
    const { amount, ...pace } = mission.entry.competition!;
    return {
      type: mission.type,
      amount: typeof amount === 'number' ? amount : Random.random(...amount, false),
      playerResult: mission.result,
      algo: { ...pace, start: mission.startTime(), finish: mission.finishTime() },
    };
  }

  /** Removes the stored opponents. Call it when a new event starts. */
  static cleanSaved(type: CompetitionOptions['type']): void {
    DataLoader.remove(keyOf(type));
    removeOldRecord(type);
  }

  static loadSaved(type: CompetitionOptions['type']) {
    const oldKey = DataLoaderTypes.COMPETITION;
    return readSaved(DataLoader.load(keyOf(type)) ?? (oldTypes.includes(type) ? DataLoader.load(oldKey) : undefined));
  }

  /** Listeners by name, called with the id of the competitor whose amount has changed. */
  readonly onChangeResultsListeners: Record<string, (id: Competitor['id']) => void> = {};
  /** Called when all opponents have reached `maxResult`. */
  onLoseListener: () => void = noop;
  running = true;

  private readonly results: Competitor[];
  private readonly player: Competitor;
  readonly algorithm: CompetitionAlgorithm;

  constructor(private readonly options: CompetitionOptions) {
    const { type, store = true, amount, players, playerResult, algo } = options;
    const saved = store ? Competition.loadSaved(type) : undefined;
    if (store) removeOldRecord(type);
    this.results = saved?.results.length ? saved.results : (players ?? listFakePlayers(amount));
    this.player = this.results.find(({ player }) => player) ?? this.addPlayer();
    this.player.amount = playerResult ?? this.player.amount;
    this.algorithm = new CompetitionAlgorithm(this, { ...algo, lastProcessed: saved?.algorithm });
    if (this.results.some(({ fake }) => fake)) this.onPlayersAvailable();
  }

  start(): void {
    this.algorithm.start();
  }

  /** Ends the competition in time. A device that has slept until then simulates the missed hours first. */
  finish(): void {
    if (this.running) this.algorithm.processElapsed();
    this.stop();
  }

  stop(): void {
    this.running = false;
    delete quarvel.competitionPlayers.onAvailableListeners[this.options.type];
    this.algorithm.stop();
  }

  // ——— The table ———

  /** Sorts the results and returns the player's place, from 0. */
  calcPlace(): number {
    this.results.sort(compare);
    return this.results.indexOf(this.player);
  }

  getResults(): readonly Competitor[] {
    // The stored name can be the word for "You" in an earlier language.
    this.player.name = describePlayer().name;
    return [...this.results];
  }

  getPlayerById(id: Competitor['id']): Competitor | undefined {
    return this.results.find((competitor) => competitor.id === id);
  }

  getPlayerAmount(): number {
    return this.player.amount;
  }

  listOpponents(): Competitor[] {
    return this.results.filter(({ player }) => !player);
  }

  updatePlayerAmount(amount: number): void {
    this.update(this.player, amount);
  }

  update(competitor: Competitor, amount: number): void {
    const { maxResult = Number.POSITIVE_INFINITY } = this.options.algo;
    Object.assign(competitor, { amount: Math.min(amount, maxResult), event: Date.now() });
    for (const listener of Object.values(this.onChangeResultsListeners)) listener(competitor.id);
    const { lose = true, amount: opponents } = this.options;
    if (lose && this.getFinishedOpponents().length === opponents) this.onLoseListener();
  }

  /** Returns the opponents who have reached `maxResult`. */
  getFinishedOpponents(): Competitor[] {
    const { maxResult = Number.POSITIVE_INFINITY } = this.options.algo;
    return this.listOpponents().filter(({ amount }) => amount >= maxResult);
  }

  save(): void {
    const { type, level, store = true } = this.options;
    const { results, algorithm } = this;
    if (store) DataLoader.save(keyOf(type), { results, algorithm: algorithm.lastProcessed, level });
  }

  // ——— Profiles ———

  /** Call it when the player's name or avatar has changed. */
  onUserInfoChanged(): void {
    Object.assign(this.player, describePlayer());
    this.save();
  }

  /** Gives placeholder opponents the available profiles. The remaining ones wait for more. */
  private onPlayersAvailable(): void {
    const { onAvailableListeners } = quarvel.competitionPlayers;
    delete onAvailableListeners[this.options.type];
    if (!this.running) return;
    const fakes = this.results.filter(({ fake }) => fake);
    const available = Math.min(fakes.length, quarvel.competitionPlayers.getAmount());
    if (available) this.replaceFakePlayers(fakes, quarvel.competitionPlayers.listPlayers(available));
    if (available < fakes.length) onAvailableListeners[this.options.type] = () => this.onPlayersAvailable();
  }

  private replaceFakePlayers(fakes: readonly Competitor[], profiles: readonly Profile[]): void {
    for (const [index, profile] of profiles.entries()) {
      Object.assign(fakes[index]!, profile);
      delete fakes[index]!.fake;
    }
    this.save();
  }

  private addPlayer(): Competitor {
    const player: Competitor = { ...describePlayer(), amount: 0, player: true };
    this.results.push(player);
    return player;
  }
}

function removeOldRecord(type: CompetitionOptions['type']): void {
  const key = DataLoaderTypes.COMPETITION;
  if (oldTypes.includes(type) && DataLoader.hasKey(key)) DataLoader.remove(key);
}

function describePlayer(): Profile {
  const { name = '', avatar } = quarvel.friends.getPlayer();
  return { id: quarvel.user.id, name, avatar };
}

const listFakePlayers = (amount: number): Competitor[] =>
  Array.from({ length: amount }, (_, index) => ({
    id: Math.round(Math.random() * 1_000_000),
    name: `player${index}`,
    amount: 0,
    fake: true,
  }));

/**
 * Sorts by amount. With equal amounts, the competitor who reached it first is ahead, or the player when the times are
 * unknown.
 */
function compare(a: Competitor, b: Competitor): number {
  if (a.amount !== b.amount) return b.amount - a.amount;
  if (a.event && b.event && a.event !== b.event) return a.event - b.event;
  return Number(!!b.player) - Number(!!a.player);
}
