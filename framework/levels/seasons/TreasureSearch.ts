import { gameHas } from '../../core/config/features';
import { Random } from '../../core/Random';
import { read } from '../../core/read';
import type { BaseGameEvents } from '../../minigames/BaseGame';
import type { Mission } from '../../missions/Mission';
import { quarvel } from '../../quarvel';
import { MissionGame } from './MissionGame';
import { TreasureSearchMissionLogic } from './TreasureSearchMissionLogic';

/** Stored state of a cell. Covered: "e" empty, "g" with a gem. Open: "o" empty, "f" with a found gem. */
type Cell = 'e' | 'g' | 'o' | 'f';

const WIDTH = 5;
const HEIGHT = 4;

/** Duration of a dig's animation, without and with a gem. Further digs are ignored until its end. */
const DIG_MS = 1000;
const GEM_MS = 3000;

const readDetails = read.record({ field: read.list(read.list(read.oneOf('e', 'g', 'o', 'f'))) }, 'field');

interface Place {
  row: number;
  col: number;
}

interface TreasureSearchEvents extends BaseGameEvents {
  open: [place: Place];
  /** `score` is the number of gems found. */
  prize: [place: Place & { score: number }];
}

/** Digging for gems on a covered field. Each dig costs a shovel, the mission's currency. */
export class TreasureSearch extends MissionGame<TreasureSearchEvents> {
  static readonly WIDTH = WIDTH;
  static readonly HEIGHT = HEIGHT;

  /** Rows from below. */
  private readonly field: Cell[][];

  constructor(mission: Mission) {
    super(mission);
    this.field = readDetails(mission.details)?.field ?? drawField();
    mission.details = { field: this.field };
  }

  hasElement(col: number, row: number): boolean {
    return ['e', 'g'].includes(this.field[row]?.[col] ?? '');
  }

  gemWasThere(col: number, row: number): boolean {
    return this.field[row]?.[col] === 'f';
  }

  /** Digs at a covered cell, if the player has a shovel. */
  open(col: number, row: number): void {
    const { mission, field } = this;
    if (!this.hasElement(col, row) || !mission.canPlayMinigame() || !mission.isRunning()) return;
    const isGem = field[row]![col] === 'g';
    field[row]![col] = isGem ? 'f' : 'o';
    mission.updateCurrency(-mission.entry.minigame!.price, { field });
    this.trigger('open', { row, col });
    this.pause();
    if (isGem) {
      mission.update(1);
      this.trigger('prize', { row, col, score: mission.result });
    }
    setTimeout(() => this.resume(), isGem ? GEM_MS : DIG_MS);
    if (this.isFinished()) this.finish();
  }

  override checkIfComplete(): void {
    const isWon = this.isFinished() && this.mission.isRunning();
    if (isWon && gameHas('treasureReport')) quarvel.eventLogger.logEvent('treasure_search_finish');
    super.checkIfComplete();
  }
}

/** Draws the cells of the gems from the shared sequence. */
function drawField(): Cell[][] {
  const gems = new Set<number>();
  while (gems.size < TreasureSearchMissionLogic.GEMS) gems.add(Random.random(0, WIDTH * HEIGHT - 1));
  const pick = (row: number, col: number): Cell => (gems.has(WIDTH * row + col) ? 'g' : 'e');
  return Array.from({ length: HEIGHT }, (_, row) => Array.from({ length: WIDTH }, (_, col) => pick(row, col)));
}
