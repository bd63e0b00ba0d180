import { noop } from '../core/noop';
import type { BundleFiles } from './BundleFiles';
import type { FileItem } from './bundles';

const ATTEMPTS = 10;
/**
 * The pause before each attempt grows by this many milliseconds, so that a short network failure doesn't use up all
 * attempts.
 */
const PAUSE = 500;
/**
 * Gives up after this time without progress, in milliseconds, because attempts at a file that never answers take long.
 */
const PATIENCE = 60_000;

/** Loads many files, with retries, and reports the progress. */
export class Download {
  onProgress: (fraction: number) => void = noop;
  /** Called before each retry. */
  onRetry: (failedAttempts: number) => void = noop;
  onDone: () => void = noop;
  onFailure: () => void = noop;

  /** Progress as a fraction, from 0 to 1. */
  fraction = 0;

  private lastProgress = Date.now();

  constructor(
    private readonly files: readonly FileItem[],
    private readonly load: BundleFiles['load'],
  ) {}

  start(attempt = 1): void {
    this.load([...this.files], {
      onProgress: (fraction) => {
        this.lastProgress = Date.now();
        this.fraction = fraction;
        this.onProgress(fraction);
      },
      onDone: () => this.onDone(),
      onError: () => {
        if (attempt === ATTEMPTS || Date.now() - this.lastProgress > PATIENCE) {
          this.onFailure();
          return;
        }
        this.onRetry(attempt);
        setTimeout(() => this.start(attempt + 1), PAUSE * attempt);
      },
    });
  }
}
