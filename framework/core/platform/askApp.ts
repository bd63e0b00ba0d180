import { ReportStream } from '../errors/ReportStream';
import { type NativeBridges, nativeBridges } from './nativeBridges';

const failures = new Set<string>();

/** Calls a native bridge, if the app has it. An error of the bridge is reported once, and the result is undefined. */
export function askApp<Answer>(ask: (app: NativeBridges) => Answer): Answer | undefined {
  try {
    return ask(nativeBridges);
  } catch (error) {
    const { message } = error as Error;
    if (!failures.has(message)) ReportStream.send('broken app', message);
    failures.add(message);
    return undefined;
  }
}
