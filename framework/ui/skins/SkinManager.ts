import { quarvel } from '../../quarvel';
import { SKINS, type Skin } from './SKINS';

/** Dresses the game for a season. The dress changes only between scenes. */
export class SkinManager {
  private active?: Skin;

  /** Takes the last of the running events that has a look of its own. */
  update(): void {
    const features = quarvel.eventManager?.listCurrentFeatures() ?? [];
    this.active = features.map((name) => SKINS[name]).findLast(Boolean);
  }

  /** The bundle with the season's art. */
  getBundle(): string | undefined {
    return this.active?.bundle;
  }

  /** What the season answers for a named part of a view, else what is usual. */
  getSlot<T>(name: string, argument: Record<string, unknown> = {}): T | undefined {
    const answer = this.active?.slots[name]?.(argument) ?? SKINS.default!.slots[name]?.(argument);
    return answer as T | undefined;
  }
}
