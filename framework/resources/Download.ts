import { noop } from '../core/noop';
import type { BundleFiles } from './BundleFiles';
import type { FileItem } from './bundles';

const ATTEMPTS = 10;
/** The pauses grow, so that a short loss of the connection doesn't use up all attempts. */
const PAUSE = 500;
/** Each attempt at a file that never answers takes long. The player isn't kept waiting for all of them. */
const PATIENCE = 60_000;

/** Brings many files at once, patiently, and says truly how much of them has come. */
export class Download {
  onProgress: (share: number) => void = noop;
  /** An attempt has failed, and another one follows. */
  onRetry: (failedAttempts: number) => void = noop;
  onDone: () => void = noop;
  onFailure: () => void = noop;

  /** From 0 to 1. */
  share = 0;

  private lastProgress = Date.now();

  constructor(
    private readonly files: readonly FileItem[],
    private readonly load: BundleFiles['load'],
  ) {}

  start(attempt = 1): void {
    this.load([...this.files], {
      onProgress: (share) => {
        this.lastProgress = Date.now();
        this.share = share;
        this.onProgress(share);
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
