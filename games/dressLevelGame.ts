import type { Placement } from '../engine';
import { FONTS } from '../framework/core/styles/FONTS';
import { dressGame } from '../merge/styles/dressGame';
import { tables } from '../merge/styles/tables';
import { dressCounters } from './dressCounters';
import { dressMap } from './dressMap';

const animate = (name: string) => ({ json: `@help_from_friends#json#${name}_json`, width: 190, height: 170 });
const awningAt = (dy: number): Placement => ({ x: { align: 'center' }, y: { align: 'top', dy } });

/**
 * Gives a game with levels the look of the merge game, and a map of islands with levels in rows. Changed style tables
 * come after it.
 */
export function dressLevelGame(): void {
  dressGame({
    ...tables,
    DialogueView: {
      ...tables.DialogueView,
      // The story's button stands below the text.
      height: [400, 340, 340],
      button: { offset: { x: -250, y: 40 } },
    },
    BattlePassWindow: { trackFrame: '@battle_pass#frame#track_frame' },
    ShopWindow: {
      pattern: '@tile_shop#frame#awning_png',
      headingMargin: 52,
      background: { cover: '@tile_shop#url#interior', opacity: 255 },
    },
    // The counters lie on the awning, which begins above the screen.
    RepeatablePattern: { position: [awningAt(98), awningAt(155), awningAt(155)] },
    HelpFromFriendsWindow: {
      pictures: { addmoves: animate('moves'), addmovesvideo: animate('moves') },
      character: animate('helper'),
    },
    SubscriptionWindow: { title: 'messages:SubscriptionWindow.Title' },
  });
  FONTS.REWARDS_TEXT = FONTS.REWARD_WINDOW_REWARDS_TEXT!;
  dressMap();
  dressCounters();
}
