import {
  call,
  delay,
  director,
  ease,
  easeIn,
  easeOut,
  moveTo,
  Node,
  removeSelf,
  repeatForever,
  rotateBy,
  scaleTo,
  sequence,
  spawn,
  tintTo,
} from '../../../../engine';
import { addFonts } from '../../../core/styles/addFonts';
import { COLORS } from '../../../core/styles/COLORS';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import type { Competitor } from '../../../missions/competition/Competitor';
import { quarvel } from '../../../quarvel';
import { TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { Layout } from '../../../ui/layout/Layout';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';
import type { LabelTTF } from '../../../ui/text/LabelTTF';
import { Avatar } from '../../../ui/widgets/Avatar';
import { cutName } from '../../../windows/table/cutName';
import type { Round } from '../../game/GameBase';
import { AnimatedCounterComponent } from './AnimatedCounterComponent';

addFonts({
  ROUND_WORDS_TEXT: { name: 'nostroke', size: 60, color: COLORS.COLOR_BROWN },
  ROUND_NAME_TEXT: { size: 30, color: COLORS.COLOR_BROWN },
  ROUND_NAME_SMALL_TEXT: { size: 25, color: COLORS.COLOR_BROWN },
});

export const roundResultsStyle = styleTable('RoundResultsComponent', {
  /** Between the name, the avatar and the number, and between the players. */
  margin: 10,
  playersMargin: 90,
  name: { width: 180, length: 14 },
  /** Distance that the winner sinks on the way to the middle. */
  dy: 30,
});

/** Duration of the count for each word of the better player, and the longest time between two numbers. */
const SECONDS_PER_WORD = 0.05;
const LONGEST_STEP_SECONDS = 0.2;
const LOSER_TINT = 0x787878;
const WINNER_SCALE = 1.3;

/** Both players of a round with the number of words that they found. The winner stays, the loser falls. */
export class RoundResultsComponent extends Node {
  constructor({ results, isWinner }: Round) {
    super();
    const players = results.slice(0, 2);
    const seconds = SECONDS_PER_WORD * Math.max(...players.map(({ amount }) => amount));
    const names = createNames(players);
    const views = players.map(
      (player, index) => new PlayerView(player, { name: names[index]!, isWinner: isWinner(player.id), seconds }),
    );
    const row = new Layout(views, { margin: roundResultsStyle.playersMargin });
    // Leaves room for the winner, who grows and sinks.
    this.setContentSize2(row.width, WINNER_SCALE * row.height + 2 * roundResultsStyle.dy);
    this.setAnchorPoint2();
    this.put(row);
  }
}

/** Writes both names in the same size. */
function createNames(players: readonly Competitor[]): LabelTTF[] {
  const { width, length } = roundResultsStyle.name;
  const labels = players.map(({ name }) => generateOnlyText(cutName(name, length), FONTS.ROUND_NAME_TEXT!));
  const isTooWide = labels.some((label) => label.width > width);
  if (isTooWide) for (const label of labels) label.setFont(FONTS.ROUND_NAME_SMALL_TEXT!);
  return labels;
}

interface PlayerOptions {
  name: Node;
  isWinner: boolean;
  /** Time in which both players' words are counted. */
  seconds: number;
}

class PlayerView extends Layout {
  constructor(player: Competitor, { name, isWinner, seconds }: PlayerOptions) {
    const { margin } = roundResultsStyle;
    const avatar = new Avatar(player);
    const words = new AnimatedCounterComponent({
      from: 0,
      to: player.amount,
      font: FONTS.ROUND_WORDS_TEXT!,
      time: player.amount ? Math.min(LONGEST_STEP_SECONDS, seconds / player.amount) : 0,
      onFinish: () => (isWinner ? this.win() : this.lose(avatar, player.amount ? 0 : seconds)),
    });
    super([name, avatar, words], { direction: TOP_TO_BOTTOM, margin });
    if (!isWinner) {
      avatar.setRecCascadeColorEnabled();
      avatar.runAction(tintTo(seconds, LOSER_TINT));
    }
    this.runAction(call(() => words.runAnimation()));
  }

  /** Moves to the middle between both players. */
  private win(): void {
    const middle = this.parent!.width / 2;
    const grow = ease(scaleTo(0.4, WINNER_SCALE), easeOut(2));
    this.runAction(sequence(delay(0.5), spawn(grow, moveTo(0.6, middle, this.y - roundResultsStyle.dy))));
  }

  /** The avatar falls off the screen, the rest disappears. */
  private lose(avatar: Node, wait: number): void {
    const fall = call(() => {
      for (const child of this.children) child.visible = child === avatar;
      avatar.replaceParentSamePlace(director.scene!, { keepScale: true });
      avatar.zOrder = 100;
      quarvel.audio.playSound('@victorywindow#url#tournament_player_lose_effect');
      avatar.runAction(repeatForever(rotateBy(2, 360)));
      avatar.runAction(sequence(ease(moveTo(1.2, avatar.x, -avatar.height / 2), easeIn(2)), removeSelf()));
    });
    this.runAction(sequence(delay(wait), fall));
  }
}
