import type { BattlePassLevel, PassPosition } from '../../BattlePass';

/** Returns the filled percentage of the bar. Its first segment is half as long as the others. */
export function calcProgressPercentage(levels: readonly BattlePassLevel[], { level, progress }: PassPosition): number {
  const count = levels.length;
  if (level >= count) return 100;
  if (level === 0 && progress === 0) return 0;
  const first = 0.5 / count;
  const inLevel = progress / levels[level]!.goal;
  const fraction = level === 0 ? first * inLevel : first + ((1 - first) / (count - 1)) * (level - 1 + inLevel);
  return Math.floor(100 * fraction) + 1;
}
