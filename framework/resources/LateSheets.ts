import { noop } from '../core/noop';
import { Bundle } from './Bundle';
import type { BundleFiles } from './BundleFiles';
import { bundles } from './bundles';
import { Download } from './Download';

/**
 * The first lesson of a new player shows few pictures. They lie in a small sheet of their own, that of the bundle
 * "first"; the large ones come while he plays, and whoever needs more than the lesson waits for them.
 */
export class LateSheets {
  /** They haven't come in spite of all patience. */
  onFailure: () => void = noop;

  private late: Bundle[] = [];
  private waiting: (() => void)[] = [];

  constructor(private readonly files: BundleFiles) {}

  /** Leaves the large sheets out of the start. */
  postpone(): void {
    this.late = (bundles.first?.standsInFor ?? []).map((name) => new Bundle(name));
    for (const { data } of this.late) data.isSheetLate = true;
  }

  areMissing(): boolean {
    return this.late.length > 0;
  }

  bring(): void {
    const download = new Download(
      this.late.map(({ data }) => data.urls.png as string),
      this.files.load,
    );
    download.onDone = () => this.install();
    download.onFailure = () => this.onFailure();
    download.start();
  }

  whenHere(callback: () => void): void {
    if (this.areMissing()) this.waiting.push(callback);
    else callback();
  }

  private install(): void {
    for (const bundle of this.late.splice(0)) {
      bundle.data.isSheetLate = false;
      bundle.addFrames(this.files);
    }
    for (const callback of this.waiting.splice(0)) callback();
  }
}
