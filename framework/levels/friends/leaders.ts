import { parseJson } from '../../core/parseJson';
import { read } from '../../core/read';
import type { RowRecord } from '../../missions/competition/Table';
import { quarvel } from '../../quarvel';
import { readId } from './readId';

/** A player of a leader board. */
export interface RankedPlayer {
  id: string;
  rating: number;
  name?: string;
  avatar?: string;
  /** True for the player of this device. */
  you?: true;
}

const TOP_LIMIT = 100;

const readPlayers = read.list(
  read.record({ id: readId, rating: read.number(), name: read.text, avatar: read.text }, 'id', 'rating'),
);
const readAnswer = read.list(read.record({ leagueId: read.whole(0), data: read.text }, 'leagueId', 'data'));

/** Reads the server's best players, by league. A league that is missing or damaged is empty. */
export function readLeagues(answer: unknown): RankedPlayer[][] {
  const records = readAnswer(answer) ?? [];
  return Array.from({ length: Math.max(1, quarvel.config.leagues.length) }, (_, league) => {
    const { data = '' } = records.find(({ leagueId }) => leagueId === league) ?? {};
    return readPlayers(parseJson(data)) ?? [];
  });
}

/** Returns the players of a league, with this player in their own one. Players below the limit see all above them. */
export function listLeague(players: readonly RankedPlayer[], league: number): RankedPlayer[] {
  const { user } = quarvel;
  const others = players.filter(({ id }) => id !== user.id);
  const ranked = league === user.league ? addPlayer(others) : others;
  return ranked.slice(0, Math.max(TOP_LIMIT, ranked.findIndex(({ you }) => you) + 1));
}

/** Adds this player by rating, before others of the same rating. */
export function addPlayer(players: readonly RankedPlayer[]): RankedPlayer[] {
  const { user, friends } = quarvel;
  const { name, avatar } = friends.getPlayer();
  const player: RankedPlayer = { id: user.id, rating: user.getVirtualLevel(), name, avatar, you: true };
  return [player, ...players].sort((a, b) => b.rating - a.rating);
}

export const toRows = (players: readonly RankedPlayer[]): RowRecord[] =>
  players.map(({ id, rating: amount, name = '', avatar, you: player }, index) => ({
    id,
    amount,
    name,
    avatar,
    player,
    place: index + 1,
  }));
