import { styleTable } from '../../../core/styles/styles';
import type { ByDifficulty } from '../../episodes/byDifficulty';

export const boostersBeforeStyle = styleTable('BoostersBefore', {
  margin: 15,
  tile: { size: 186 },
  iconSize: 120,
  badge: { offset: 18, width: 55 },
  /** Slightly wider than a tile, so that the text stays readable on phones. */
  unlockText: {
    width: 214,
    height: 70,
    /** Frame behind the text, by the level's difficulty. */
    background: undefined as ByDifficulty<string> | undefined,
    padding: 14,
  },
});
