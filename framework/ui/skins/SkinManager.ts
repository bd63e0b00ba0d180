import { quarvel } from '../../quarvel';
import { SKINS, type Skin } from './SKINS';

/** Selects the skin of the season. It changes only between scenes. */
export class SkinManager {
  private active?: Skin;
  /** The rules of the running game for the season. */
  private own: Skin['slots'] = {};

  /** @param findOwn returns what the running game changes in a season */
  constructor(private readonly findOwn: (season: string) => Skin['slots'] = () => ({})) {}

  /** Selects the skin of the last running event that has one. */
  update(): void {
    const features = quarvel.eventManager?.listCurrentFeatures() ?? [];
    const season = features.findLast((name) => SKINS[name]) ?? 'default';
    this.active = SKINS[season];
    this.own = this.findOwn(season);
  }

  /** Returns the bundle with the season's images. */
  getBundle(): string | undefined {
    return this.active?.bundle;
  }

  /** Returns the season's value for a slot, else the default one. */
  getSlot<T>(name: string, argument: Record<string, unknown> = {}): T | undefined {
    const rules = [this.own, this.active?.slots, SKINS.default!.slots];
    for (const slots of rules) {
      const answer = slots?.[name]?.(argument);
      if (answer !== undefined) return answer as T;
    }
    return undefined;
  }
}
