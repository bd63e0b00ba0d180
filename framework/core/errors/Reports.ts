import { ReportStream } from './ReportStream';

const streams: Record<string, ReportStream> = {};

/** Reports whose lines come from several places. `Reports.get(name).send()` sends one. */
export const Reports = {
  /** Returns the report of this name; the first call creates it. */
  get(name: string): ReportStream {
    streams[name] ??= new ReportStream(name);
    return streams[name];
  },

  push(name: string, line: string): void {
    Reports.get(name).push(line);
  },
};
