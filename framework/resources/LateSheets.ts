import { noop } from '../core/noop';
import { Bundle } from './Bundle';
import type { BundleFiles } from './BundleFiles';
import { bundles } from './bundles';
import { Download } from './Download';

/**
 * Postpones large texture atlases for new players. The bundle "first" has a small atlas with everything that the first
 * tutorial shows; the large ones load while it is played.
 */
export class LateSheets {
  /** Called when the atlases could not be loaded. */
  onFailure: () => void = noop;

  private late: Bundle[] = [];
  private waiting: (() => void)[] = [];

  constructor(private readonly files: BundleFiles) {}

  /** Excludes the large atlases from the start. Call it before the bundles are loaded. */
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
