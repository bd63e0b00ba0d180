import { ReportStream } from '../errors/ReportStream';
import { type NativeBridges, nativeBridges } from './nativeBridges';

const failures = new Set<string>();

/**
 * Asks the phone's app for something, if it offers that. A bridge that breaks is reported once, and the game goes on
 * without it.
 */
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
