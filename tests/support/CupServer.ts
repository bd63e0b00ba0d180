import type { GameServer } from './GameServer';

interface Participant {
  id: string;
  amount: number;
  text: string;
}

/**
 * Simulates the cups of a game server. They follow each other, and each begins with the same opponents. A request for a
 * finished cup returns its final table.
 *
 *     const cups = new CupServer(server, { duration: ONE_HOUR, opponents: [5, 1] });
 */
export class CupServer {
  /** Stars of the players, by cup. */
  readonly stars: Record<number, Record<string, number>> = {};
  private readonly start: number;

  constructor(
    server: GameServer,
    private readonly options: { duration: number; opponents: readonly number[]; now?: () => number },
  ) {
    this.start = this.now();
    server.answers.dailycup = ({ path, body }) => {
      const [, , action, subject] = path.split('/').map(decodeURIComponent);
      if (action === 'get') return this.describe(Number(subject) || this.currentId());
      if (action === 'update') this.report(subject!, body as { id: number; stars: number });
      const medals = { firstPlace: 3, secondPlace: 1, thirdPlace: 0 };
      return { leaders: this.rank(0).map((player) => ({ ...player, ...medals })), playerResult: { firstPlace: 1 } };
    };
  }

  private now(): number {
    return (this.options.now ?? Date.now)();
  }

  private currentId(): number {
    return 1 + Math.floor((this.now() - this.start) / this.options.duration);
  }

  private describe(id: number) {
    return { id, time: this.start + id * this.options.duration - this.now(), players: this.rank(id) };
  }

  private rank(id: number): Participant[] {
    const opponents = this.options.opponents.map((amount, index) => ({
      id: `bot${index}`,
      amount,
      text: `Ann ${index}`,
    }));
    const players = Object.entries(this.stars[id] ?? {}).map(([id, amount]) => ({ id, amount, text: id }));
    return [...opponents, ...players].sort((a, b) => b.amount - a.amount);
  }

  private report(player: string, { id, stars }: { id: number; stars: number }): void {
    this.stars[id] = { ...this.stars[id], [player]: stars };
  }
}
