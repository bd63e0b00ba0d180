import { noop } from '../core/noop';
import { read } from '../core/read';
import { parseInterval } from '../core/time/parseInterval';
import { calcTimeLeft } from '../core/time/wallClock';
import { quarvel } from '../quarvel';
import { DataLoader } from './DataLoader';
import { DataLoaderTypes } from './DataLoaderTypes';

/**
 * Sends the player's console to the server's log, for a day after the support asked for it. Continues after a restart
 * of the game.
 */
export class ConsoleStream {
  enabled = false;
  private stop = noop;

  constructor() {
    if (quarvel.consoleStreamPermanent || this.readStart()) this.enable();
  }

  /** Calls back when the day is already over. */
  enable(onExpired: () => void = noop): void {
    const start = this.readStart() ?? Date.now();
    DataLoader.save(DataLoaderTypes.CONSOLE_STREAM_START_TIME, start);
    const duration = parseInterval(quarvel.config.debugMode ? '2 minutes' : '1 day');
    if (!quarvel.consoleStreamPermanent && calcTimeLeft(start, duration) === 0) onExpired();
    else if (!this.enabled) void this.start();
  }

  disable(): void {
    if (quarvel.consoleStreamPermanent) return;
    DataLoader.remove(DataLoaderTypes.CONSOLE_STREAM_START_TIME);
    this.enabled = false;
    this.stop();
    this.stop = noop;
  }

  private async start(): Promise<void> {
    this.enabled = true;
    const { redirectConsole } = await import('./redirectConsole');
    if (this.enabled) this.stop = redirectConsole();
  }

  private readStart(): number | undefined {
    return read.time(DataLoader.load(DataLoaderTypes.CONSOLE_STREAM_START_TIME));
  }
}
