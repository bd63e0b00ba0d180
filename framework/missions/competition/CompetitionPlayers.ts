import { read } from '../../core/read';
import { parseInterval } from '../../core/time/parseInterval';
import { DataLoader } from '../../data/DataLoader';
import { DataLoaderTypes } from '../../data/DataLoaderTypes';
import { getTestServer } from '../../data/getTestServer';
import { quarvel } from '../../quarvel';
import { type Profile, readProfile } from './Competitor';

const readProfiles = read.list(readProfile);

/** Pool of real players' profiles for simulated opponents. Empty without a game server. */
export class CompetitionPlayers {
  static readonly RELOAD_INTERVAL = '30 minutes';

  /** Competitions that wait for profiles, by type. */
  readonly onAvailableListeners: Record<string, () => void> = {};

  private players: Profile[] = readProfiles(DataLoader.load(DataLoaderTypes.COMPETITION_PLAYERS)) ?? [];
  private reloading = false;

  constructor() {
    this.reload();
    setInterval(() => this.reload(), parseInterval(CompetitionPlayers.RELOAD_INTERVAL));
  }

  getAmount(): number {
    return this.players.length;
  }

  /** Removes profiles from the pool and returns them, so that no opponent appears twice. */
  listPlayers(amount: number): Profile[] {
    const taken = this.players.splice(0, amount);
    this.save();
    this.reload();
    return taken;
  }

  reload(): void {
    if (this.reloading) return;
    this.reloading = true;
    const finish = () => {
      this.reloading = false;
    };
    const locale = encodeURIComponent(quarvel.settings.language);
    const receive = (answer: unknown) => {
      finish();
      this.receive(answer);
    };
    quarvel.restClient.get(`${getTestServer()}/competitionplayers/?locale=${locale}`, receive, finish);
  }

  /** Replaces the pool by the profiles in the server's answer. */
  receive(answer: unknown): void {
    const profiles = readProfiles(answer);
    if (!profiles) return;
    this.players = profiles.filter(({ id, name }) => id !== quarvel.user.id && name);
    this.save();
    if (this.players.length) for (const listener of Object.values(this.onAvailableListeners)) listener();
  }

  private save(): void {
    DataLoader.save(DataLoaderTypes.COMPETITION_PLAYERS, this.players);
  }
}
