import { addFonts } from '../../../framework/core/styles/addFonts';
import { COLORS } from '../../../framework/core/styles/COLORS';
import { DECORATORS } from '../../../framework/core/styles/DECORATORS';
import { styleTable } from '../../../framework/core/styles/styles';

const { LIGHT_TEXT_STROKE: stroke, LIGHT_TEXT_SHADOW: shadow } = DECORATORS;

addFonts({
  BATTLE_HP_TEXT: { size: 26, color: COLORS.WHITE, name: 'default', stroke, shadow },
  BATTLE_DAMAGE_TEXT: { size: 58, color: COLORS.COLOR_RED, name: 'default', stroke, shadow },
  BATTLE_MISS_TEXT: { size: 44, color: COLORS.WHITE, stroke, shadow },
  BATTLE_VICTORY_TEXT: { size: 110, color: COLORS.WHITE, stroke, shadow },
});

export const battleSceneStyle = styleTable('BattleScene', {
  /** Around the places of the fighters, and how near the camera comes at most. */
  margin: { x: 150, y: 440 },
  zoom: 1.35,
  hero: { x: -785, y: 210, scale: 1.8 },
  enemyHero: { x: 825, y: 285, scale: 2.2 },
  shade: 130,
  /** The camera stands so much farther away before and after the fight. */
  farAway: 0.9,
  banner: { y: 130, width: 650 },
  /** The enemy's leader has seen enough. */
  flight: { x: 1100, y: 60, height: 90, count: 4 },
});

export const soldierStyle = styleTable('SoldierView', {
  scale: { soldier: 1.6, enemy: 2 },
  /** Where the squads come from. */
  march: { x: 460, seconds: 1.5 },
  /** How near they go to strike. */
  reach: 150,
  jump: 70,
  hp: { width: 130, height: 28, y: 20 },
  label: { y: -20, rise: 80 },
});
