import { checkStatus } from '../errors/checkStatus';
import { noop } from '../noop';

/** Callbacks of one attempt. */
export interface Attempt {
  onSuccess(): void;
  onFailure(error?: unknown): void;
}

const RETRY_DELAY_MS = 30_000;
const NOT_FOUND = 404;

/** Repeats a task until it succeeds. A missing file (404) ends the attempts. */
export class SuccessWait {
  private isActive = true;
  private timeout?: ReturnType<typeof setTimeout>;

  constructor(
    private readonly task: (attempt: Attempt) => void,
    private readonly callback: () => void,
    private readonly onNotFound: () => void = noop,
  ) {
    this.run();
  }

  /** Ends the attempts. A success of the running one is ignored. */
  cancel(): void {
    this.isActive = false;
    clearTimeout(this.timeout);
  }

  /** The same as `cancel`. */
  clear(): void {
    this.cancel();
  }

  private run(): void {
    this.task({
      onSuccess: () => this.finish(this.callback),
      onFailure: (error) => {
        if (!this.isActive) return;
        if (checkStatus(error, NOT_FOUND)) {
          console.log('receive 404');
          this.finish(this.onNotFound);
        } else this.timeout = setTimeout(() => this.run(), RETRY_DELAY_MS);
      },
    });
  }

  private finish(callback: () => void): void {
    if (!this.isActive) return;
    this.cancel();
    callback();
  }
}
