import { quarvel } from '../../quarvel';
import { noop } from '../noop';
import { parseInterval } from '../time/parseInterval';
import { sendLog } from './sendLog';

const SEND_INTERVAL = parseInterval('1 hour');

/** A tool on a developer's machine that opens the game and waits for its first error. */
const TASK_RUNNER = 'http://localhost:3201';

/** Reports uncaught errors of the page to the server, at most one an hour: a broken game can throw in every frame. */
export class ErrorHandler {
  /** Called after every error, also when it isn't sent. */
  onError: (message: string) => void = noop;
  private lastSend = 0;

  install(): void {
    // The page's own handler reports errors until this point.
    window.onerror = null;
    window.addEventListener('error', ({ message, filename, lineno, colno, error }) => {
      const place = error?.stack ? [] : [`URL: ${filename}`];
      this.report(message, [...place, `Line: ${lineno}`, `Column: ${colno}`, describe(error)]);
    });
    window.addEventListener('unhandledrejection', ({ reason }) => {
      this.report(reason?.message ?? String(reason), [describe(reason)]);
    });
  }

  /** Reports an error that the game could handle. */
  logError(message: string, error?: Error): void {
    console.error(message, error ?? '');
    this.report(message, error ? [describe(error)] : []);
  }

  private report(message: string, details: string[]): void {
    const items = [...this.getBaseMessage(), `Message: ${message}`, ...details];
    const text = `${items.join(' - ').replace(/\r\n|\r|\n/g, ' - ')} `;
    const { ignoredErrors = [], workerTaskId = '' } = quarvel.config ?? {};
    if (ignoredErrors.some((ignored) => text.includes(ignored))) return;
    this.onError(message);
    const task = `${TASK_RUNNER}/tasks/finish/${encodeURIComponent(workerTaskId)}`;
    if (workerTaskId && quarvel.flags) quarvel.restClient.post(task, { result: text });
    const now = Date.now();
    if (now - this.lastSend < SEND_INTERVAL) return;
    this.lastSend = now;
    sendLog(text);
    quarvel.eventLogger?.logEvent('error_amount');
  }

  /** Lists the facts about the player, the build and the current screen. */
  private getBaseMessage(): string[] {
    const { environment, config, user, settings, newSceneStack } = quarvel;
    const items = [new Date().toString()];
    if (environment) items.push(`Screen: ${environment.getScreen()}`);
    if (config) items.push(`Source: ${config.source}`, `Name: ${config.name}`, `Title: ${config.title}`);
    if (config) items.push(`Version: ${config.version}`);
    if (user) items.push(`Episode: ${environment?.episodeNo}`, `Level: ${environment?.levelNo}`, `User id: ${user.id}`);
    if (settings) items.push(`Language: ${settings.language}`);
    if (newSceneStack) items.push(`New scene: ${newSceneStack}`);
    items.push(navigator.userAgent);
    return items;
  }
}

const describe = (error: unknown) => (error instanceof Error && error.stack) || `Error: ${JSON.stringify(error)}`;
