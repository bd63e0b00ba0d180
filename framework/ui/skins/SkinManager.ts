import { quarvel } from '../../quarvel';
import { SKINS, type Skin } from './SKINS';

/** Selects the skin of the season. It changes only between scenes. */
export class SkinManager {
  private active?: Skin;

  /** Selects the skin of the last running event that has one. */
  update(): void {
    const features = quarvel.eventManager?.listCurrentFeatures() ?? [];
    this.active = features.map((name) => SKINS[name]).findLast(Boolean);
  }

  /** Returns the bundle with the season's images. */
  getBundle(): string | undefined {
    return this.active?.bundle;
  }

  /** Returns the season's value for a slot, else the default one. */
  getSlot<T>(name: string, argument: Record<string, unknown> = {}): T | undefined {
    const answer = this.active?.slots[name]?.(argument) ?? SKINS.default!.slots[name]?.(argument);
    return answer as T | undefined;
  }
}
