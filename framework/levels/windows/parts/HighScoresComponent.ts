import { delay, moveTo, Node, sequence } from '../../../../engine';
import { addFonts } from '../../../core/styles/addFonts';
import { COLORS } from '../../../core/styles/COLORS';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { Layout } from '../../../ui/layout/Layout';
import { createPlate } from '../../../ui/sprites/createPlate';
import { createScale9Sprite } from '../../../ui/sprites/createScale9Sprite';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';
import type { Window } from '../../../ui/window/Window';
import type { Level } from '../../episodes/Level';
import { FriendView } from './FriendView';
import { InviteComponent } from './InviteComponent';
import { standBelow } from './standBelow';

addFonts({ HIGHSCORE_TITLE_TEXT: { size: 40, color: COLORS.WHITE } });

export const highScoresStyle = styleTable('HighScoresComponent', {
  /** False for games that keep no scores. */
  active: true,
  width: 700,
  height: 290,
  /** Height of the part above the panel that its title covers. */
  above: 40,
  title: { width: 460, height: 92, y: 272, textDy: 8 },
  /** False for a title without its ribbon. */
  useRibbonTitle: true,
  friends: { margin: 14, y: 120 },
});

const SLOTS = 5;

/** Adds the best results of friends on a level below a window. Without results, it offers to invite friends. */
export function HighScoresComponent(window: Window, level: Level): void {
  const { active, width, height, above, title, useRibbonTitle, friends } = highScoresStyle;
  if (!active || !level.isRegular()) return;
  const { friendsResults } = level.episode;
  if (!friendsResults?.listFriendResults(level).length) {
    InviteComponent(window);
    return;
  }
  const best = friendsResults.listTop4(level, true);
  const slots = Array.from({ length: SLOTS }, (_, index) => new FriendView(best[index], index));
  const panel = createPlate('@main#frame#window_inner_bg_png', { width, height });
  const ribbon = useRibbonTitle ? createScale9Sprite('@main#frame#window_title_background') : new Node();
  ribbon.setContentSize(title.width, title.height);
  ribbon.setAnchorPoint2();
  const caption = generateOnlyText('messages:LevelStartWindow.HighScoresTitle', FONTS.HIGHSCORE_TITLE_TEXT!);
  caption.fitTo(0.7 * title.width);
  ribbon.put(caption, { y: title.textDy });
  ribbon.setPosition(width / 2, title.y);
  const row = new Layout(slots, { margin: friends.margin });
  row.setPosition(width / 2, friends.y);
  panel.addChild(ribbon);
  panel.addChild(row);
  standBelow(window, panel, { above });
  const { x, y } = panel;
  panel.setPosition(x, -height);
  panel.runAction(sequence(delay(0.2), moveTo(0.2, x, y)));
}
