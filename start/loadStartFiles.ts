import { resources } from '../engine';
import type { FileItem } from '../framework/resources/bundles';

const ATTEMPTS = 10;
/** The pauses grow, so that a short loss of the connection doesn't use up all attempts. */
const PAUSE = 500;

interface Listeners {
  onProgress(share: number): void;
  onRetry(attempt: number): void;
  onDone(): void;
  onFailure(): void;
}

/** Brings everything that the first scene needs, and tells truly how much of it has come. */
export function loadStartFiles(files: FileItem[], listeners: Listeners, attempt = 1): void {
  resources.load(files, {
    onProgress: listeners.onProgress,
    onDone: listeners.onDone,
    onError: () => {
      if (attempt === ATTEMPTS) {
        listeners.onFailure();
        return;
      }
      listeners.onRetry(attempt);
      setTimeout(() => loadStartFiles(files, listeners, attempt + 1), PAUSE * attempt);
    },
  });
}
