import type { ByMode } from '../../../engine';
import { addFonts } from '../../../framework/core/styles/addFonts';
import { COLORS } from '../../../framework/core/styles/COLORS';
import { DECORATORS } from '../../../framework/core/styles/DECORATORS';
import { styleTable } from '../../../framework/core/styles/styles';

const { LIGHT_TEXT_STROKE: stroke, LIGHT_TEXT_SHADOW: shadow } = DECORATORS;

addFonts({
  BATTLE_HP_TEXT: { size: 22, color: COLORS.WHITE, name: 'default', stroke, shadow },
  BATTLE_DAMAGE_TEXT: { size: 58, color: COLORS.COLOR_RED, name: 'default', stroke, shadow },
  BATTLE_MISS_TEXT: { size: 44, color: COLORS.WHITE, stroke, shadow },
  BATTLE_VICTORY_TEXT: { size: 110, color: COLORS.WHITE, stroke, shadow },
});

export const battleSceneStyle = styleTable('BattleScene', {
  /**
   * The leaders: distance from the edge of the screen; free width they need beside the squads; without it, their
   * distance behind the squads and their scale.
   */
  leaders: { edge: 20, room: 160, behind: 350, scale: 0.8 },
  /** Free space around the fighters, and the largest zoom. */
  margin: { x: 110, y: 440, foreground: 110 },
  zoom: 1.2,
  hero: { x: -785, y: 210, scale: 1.8 },
  enemyHero: { x: 825, y: 285, scale: 2.2 },
  shade: 130,
  /** Scale of the field before and after the fight. */
  farAway: 0.9,
  /** Height of the banner below the middle of the screen, and width of its text. */
  banner: { depth: 130, width: 650 },
  /** Delay until all health bars show, in seconds: just before the first attack. */
  showHp: { delay: 2.3 },
});

export const soldierStyle = styleTable('SoldierView', {
  scale: { soldier: 1.6, enemy: 2 },
  /** How far the squads run, and how far from the edge of the screen they start. */
  march: { x: 460, margin: 60, seconds: 1.5 },
  /** Position above the fighter's head. */
  hp: { widths: [75, 85, 85] as ByMode<number>, height: 20, scales: [1.85, 1.3, 1.3] as ByMode<number>, y: 36 },
  label: { y: 52, rise: 60 },
  /** Opacity of a fighter that is hit. */
  pale: 140,
});
