import { styleTable } from '../core/styles/styles';
import type { ForceConfig, ForceFinger } from '../flow/forces/ForceConfig';
import { Metha } from '../flow/Metha';
import { quarvel } from '../quarvel';

/** The hand at the progress of a simple game. */
export const simpleProgressStyle = styleTable('SimpleProgressView', { force: { finger: {} as ForceFinger } });

/**
 * Forced hints for features that only some games have. Their ids are stored and sent to the server: a new hint needs
 * one that neither this table nor another `ForceConfig` has.
 */
export const levelForces = {
  FREE_WILDCARD_FORCE: { id: 1, event: 'free_wildcard_force', text: 'messages:WildCardTutorialMessage' },
  FREE_UNDO_FORCE: { id: 2, event: 'free_undo_force', text: 'messages:UndoTutorialMessage' },
  FREE_HINT_FORCE: { id: 3, event: 'free_hint_force', text: 'messages:hintTutorialMessage' },
  FREE_ADD_MOVES_FORCE: {
    id: 7,
    event: 'free_add_moves_force',
    text: 'messages:AddMovesTutorialMessage',
    finger: { y: 50 },
  },
  FREE_PAINT_FORCE: { id: 8, event: 'free_paint_force', text: 'messages:Paint.force' },
  COOLDOWN_FORCE: { id: 11, text: 'messages:CoolDownNode.force', finger: false },
  HEROES_AVAILABLE: { id: 17, event: 'heroes_available_force', text: 'messages:Forces.HeroesAvailable' },
  UNLOCK_HEROES: { text: 'messages:Forces.UnlockHero', finger: { y: -70 } },
  UPGRADE_HEROES: { text: 'messages:Forces.UpgradeFirstHero', finger: { y: -70 } },
  METHA_PLAY_BUTTON: {
    id: 23,
    get text() {
      const isSimple = quarvel.metha.getType() === Metha.SIMPLE;
      return isSimple ? 'messages:SimpleMethaPlayButton.force' : 'messages:MethaPlayButton.force';
    },
    position: 'topLower',
  },
  KNOCKOUT_PLAYERS: { id: 24, text: 'messages:KnockoutPlayers.force', finger: false },
  KEYPAD: {
    id: 25,
    text: 'messages:Keypad.force',
    finger: false,
    get position() {
      return quarvel.config.type === 'differences' ? ('bottom' as const) : undefined;
    },
  },
  COMBO: { id: 26, text: 'messages:Combo.force' },
  COOKIEJAR: { id: 27, text: 'messages:Cookiejar.force', closeByTouchInShadow: true },
  CRYPTEX: { id: 28, text: 'messages:Cryptex.force' },
  FREE_SHUFFLE_FORCE: { id: 29, text: 'messages:ShuffleBooster.force' },
  PHOTO_CLOVER: { id: 30, text: 'messages:PhotoClover.force' },
  TRICKY_LEVEL: { id: 31, text: 'messages:TrickyLevelForce', finger: false },
  SIMPLE: {
    id: 32,
    text: 'messages:Simple.Force',
    get finger() {
      return simpleProgressStyle.force.finger;
    },
  },
  UNITS_SHOP_ICON: { id: 37, text: 'messages:UnitsShop.IconForce' },
} satisfies Record<string, ForceConfig>;
