import { quarvel } from '../quarvel';

export type EventParameters = Record<string, unknown>;

/**
 * Hears of everything that the player does, for our statistics. It speaks with the game server alone: the statistics
 * of platforms are not connected yet.
 */
export class EventsLogger {
  private pool: { names: string[]; data: EventParameters[] } = { names: [], data: [] };

  logEvent(name: string, parameters: EventParameters = {}): void {
    if (quarvel.flags?.noLogEvents) return;
    if (!this.pool.names.length) setTimeout(() => this.sendEvents(), 0);
    this.pool.names.push(name);
    this.pool.data.push(parameters);
  }

  /** Who plays, and where in the game he is. */
  getBaseParameters(): EventParameters {
    const { user, environment, settings, config } = quarvel;
    return {
      id: user?.id,
      screen: environment?.getScreen(),
      level: environment?.levelNo,
      episode: environment?.episodeNo,
      language: settings?.language,
      source: user?.source ?? config.source,
    };
  }

  private sendEvents(): void {
    const { names, data } = this.pool;
    this.pool = { names: [], data: [] };
    quarvel.restClient.post('/events/', { ...this.getBaseParameters(), events: names.join(','), params: data });
  }
}
