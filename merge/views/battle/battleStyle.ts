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
  /** Those who only watch: the room that they need beside the squads; how far behind these they stand without it. */
  watchers: { room: 120, behind: 330, scale: 0.7 },
  /** Around the places of the fighters, and how near the camera comes at most. */
  margin: { x: 150, y: 440 },
  zoom: 1.35,
  hero: { x: -785, y: 210, scale: 1.8 },
  enemyHero: { x: 825, y: 285, scale: 2.2 },
  shade: 130,
  /** The camera stands so much farther away before and after the fight. */
  farAway: 0.9,
  /** Below the middle of the screen, and the word on it. */
  banner: { depth: 130, width: 650 },
  /** Seconds after which everybody's health shows: just before the first blow. */
  showHp: { delay: 2.3 },
});

export const soldierStyle = styleTable('SoldierView', {
  scale: { soldier: 1.6, enemy: 2 },
  /** How far the squads march up, and how much of the edge of the screen stays free of them before. */
  march: { x: 460, margin: 60, seconds: 1.5 },
  /** Over the fighter's head. */
  hp: { width: 110, height: 20, y: 30 },
  label: { y: 52, rise: 60 },
  /** Opacity of who is struck. */
  pale: 140,
});
