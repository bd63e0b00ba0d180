import { quarvel } from '../../quarvel';
import { isLocalhost } from '../platform/isLocalhost';
import { throttle } from '../time/throttle';
import { sendLog } from './sendLog';

/** A report of several lines, for problems that the game itself detects. */
export class ReportStream {
  data: string[];

  constructor(name: string) {
    this.data = [`REPORT: ${name.toUpperCase()}`];
  }

  /** Sends a report with a single line. */
  static send(name: string, line: string): void {
    new ReportStream(name).push(line).send();
  }

  /** Sends lines that help to find a fault; at most one report in 100 ms. */
  static readonly debug = throttle(100, (...lines: string[]) => {
    const report = new ReportStream('DebugMessage');
    report.data.push(...lines);
    report.send();
  });

  push(line: string): this {
    this.data.push(line);
    return this;
  }

  send({ silent = false } = {}): void {
    const { environment, user, config } = quarvel;
    const items = [new Date().toString(), ...this.data];
    if (environment) items.push(`Screen: ${environment.getScreen()}`);
    if (user) items.push(`Episode: ${environment?.episodeNo}`, `Level: ${environment?.levelNo}`, `User id: ${user.id}`);
    items.push(`Version: ${config?.version}`, `Source: ${user?.source ?? config?.source}`);
    if (config?.name) items.push(`Name: ${config.name}`);
    items.push(globalThis.navigator?.userAgent ?? '???');
    const text = `${items.join(' - ').replace(/\r\n|\r|\n/g, ' - ')} `.replaceAll('"', '');
    if (!silent) console.log(text);
    if (!isLocalhost()) sendLog(text);
  }
}
