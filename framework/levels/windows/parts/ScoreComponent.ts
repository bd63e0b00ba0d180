import { cubicOut, delay, ease, Node, sequence, timed } from '../../../../engine';
import { addFonts } from '../../../core/styles/addFonts';
import { COLORS } from '../../../core/styles/COLORS';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { quarvel } from '../../../quarvel';
import { popIn } from '../../../ui/effects/popIn';
import { TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { Layout } from '../../../ui/layout/Layout';
import { Spine } from '../../../ui/spine/Spine';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';
import type { Level } from '../../episodes/Level';

addFonts({
  VERY_BIG_TEXT: { size: 80, color: COLORS.COLOR_BROWN },
  WINDOW_BIG_TEXT: { size: 44, color: COLORS.COLOR_BROWN },
});

export const scoreComponentStyle = styleTable('ScoreComponent', {
  /** False for games whose start window shows no scores. */
  enabled: true,
  padding: { x: 0, y: 0 },
  backdrop: { json: '@levelwindows#json#score_animation_json', delay: 0 },
  /** Seconds before the score appears after a victory, and in which it counts up. */
  victory: { delay: 1.4, duration: 1.7 },
});

interface ScoreOptions {
  level: Level;
  /** The player's best score by default. */
  score?: number;
  /** True to count up to the score that the player has just reached. */
  victory?: boolean;
}

/** Shows a score on a level. Returns undefined for a level without one. */
export function ScoreComponent({ level, victory, ...options }: ScoreOptions): Node | undefined {
  const { episodeNo, levelNo } = level;
  const best = level.isRegular() ? quarvel.userresult.getScoresForLevel(episodeNo, levelNo) || undefined : undefined;
  const score = options.score ?? best;
  if (score === undefined) return undefined;
  const number = createNumber(score, victory);
  const caption = victory ? undefined : generateOnlyText('messages:LevelStartWindow.YourScore', FONTS.WINDOW_BIG_TEXT!);
  return new Layout([caption, number], { direction: TOP_TO_BOTTOM, padding: scoreComponentStyle.padding });
}

/** Creates the score's number, in a box that keeps its size while the number counts up. */
function createNumber(score: number, countsUp = false): Node {
  const box = new Node();
  const label = generateOnlyText(score, FONTS.VERY_BIG_TEXT!);
  box.setContentSize2(label.width, label.height);
  box.setAnchorPoint2();
  const { backdrop: light, victory } = scoreComponentStyle;
  const backdrop = new Spine(light.json);
  backdrop.setIdle('animation');
  popIn(backdrop, { delay: light.delay, duration: 0.3 });
  for (const node of [backdrop, label]) box.put(node);
  if (!countsUp) return box;
  const { delay: wait, duration } = victory;
  const onStart = () => quarvel.audio.playSound('@levelwindows#url#show_score_effect');
  const write = (fraction: number) => label.setString(Math.round(score * fraction));
  popIn(label, { delay: wait, duration: 0.5, onStart });
  // Changing texts are slow in phone apps.
  if (!quarvel.config.isNative) label.runAction(sequence(delay(wait), ease(timed(duration, write), cubicOut)));
  return box;
}
