import {
  call,
  delay,
  ease,
  easeOut,
  moveTo,
  Node,
  type Point,
  rotateBy,
  rotateTo,
  Sprite,
  scaleTo,
  sequence,
  spawn,
  tintTo,
} from '../../../../engine';
import { throwAsync } from '../../../core/errors/throwAsync';
import { addFonts } from '../../../core/styles/addFonts';
import { COLORS } from '../../../core/styles/COLORS';
import type { Color } from '../../../core/styles/Color';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { levels } from '../../../levelsNamespace';
import type { Competition } from '../../../missions/competition/Competition';
import type { Competitor } from '../../../missions/competition/Competitor';
import { quarvel } from '../../../quarvel';
import { animateDelta } from '../../../ui/effects/animateDelta';
import { onClick } from '../../../ui/pointer/onClick';
import { createPlate } from '../../../ui/sprites/createPlate';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';
import { generateTTFText } from '../../../ui/text/generateTTFText';
import type { ImageFont } from '../../../ui/text/ImageFont';
import type { LabelTTF } from '../../../ui/text/LabelTTF';
import { Avatar } from '../../../ui/widgets/Avatar';

const score = { name: 'nostroke', size: 25, color: COLORS.BLACK };
addFonts({
  PLAYER_SCORE: score,
  BOT_SCORE: score,
  PLAYER_VIEW_DELTA_TEXT: score,
  PLAYER_NAME_TEXT: { size: 24, color: COLORS.WHITE },
});

export const tournamentPlayerStyle = styleTable('TournamentPlayerView', {
  width: 145,
  height: 140,
  image: '@tournament#frame#tournament_card_png',
  /** Tints of the card. The player's own one flashes in `alarm` while they are out of the first places. */
  colors: { player: COLORS.COLOR_DARK_YELLOW, competitor: COLORS.WHITE, alarm: COLORS.COLOR_RED },
  avatar: { scale: 0.6, dy: 10 },
  name: {
    image: '@menubar#frame#menubar_bg_png',
    width: 145,
    height: 36,
    padding: 12,
    playerColor: undefined as Color | undefined,
  },
  marks: { player: '@tournament#frame#tournament_mark_1_png', competitor: '@tournament#frame#tournament_mark_0_png' },
  delta: { x: 55, y: 0 },
});

/** Number of places that win a prize. */
const SAFE_PLACES = 3;
const FLASH_SECONDS = 0.5;

/** The card of a player in a tournament: avatar, name and score. */
export class TournamentPlayerView extends Node {
  private readonly background: Node;
  /** Name and score, which flash together with the background. */
  private readonly details = new Node();
  private readonly avatar: Avatar;
  /** Pulses behind the avatar while the card flashes. */
  private halo?: Node;
  private readonly score: Node;
  private readonly amountText: LabelTTF | ImageFont;
  /** The amount at the last change of places. */
  private amount: number;
  private isReordering = false;
  private isWarning = false;

  constructor(
    readonly player: Competitor,
    private readonly competition: Competition,
  ) {
    super();
    const { width, height, avatar: place, marks, name } = tournamentPlayerStyle;
    this.setContentSize2(width, height);
    this.setAnchorPoint2();
    this.amount = player.amount;
    this.background = this.createBackground();
    this.avatar = new Avatar(player);
    this.avatar.setScale(place.scale);
    this.score = new Sprite(player.player ? marks.player : marks.competitor);
    this.amountText = generateTTFText(player.amount, player.player ? FONTS.PLAYER_SCORE! : FONTS.BOT_SCORE!);
    this.score.put(this.amountText);
    this.put(this.background);
    this.put(this.avatar, { y: place.dy });
    const plate = createName(player);
    plate.setPosition(0, (name.height - height) / 2);
    this.score.setPosition((width - this.score.width) / 2, (height - this.score.height) / 2);
    for (const node of [plate, this.score]) this.details.addChild(node);
    this.details.setRecCascadeColorEnabled();
    this.put(this.details);
    if (quarvel.config.debugMode) onClick(this, () => levels.currentGame?.discoverDebug?.(player));
    this.follow();
  }

  /** Moves the card to its place in the column. */
  animateReorder({ x, y }: Point): void {
    const isRising = y > this.y;
    const hasGained = this.player.amount > this.amount;
    const isThere = Math.abs(y - this.y) < 1 && this.player.amount === this.amount;
    if (isThere && !this.isReordering) return;
    this.amount = this.player.amount;
    this.isReordering = true;
    this.stopAllActions();
    this.rotation = 0;
    const resize = sequence(scaleTo(0.2, isRising || hasGained ? 1.2 : 0.9), delay(0.1), scaleTo(0.2, 1));
    const wobble = sequence(delay(0.08), rotateBy(0.108, 20), rotateBy(0.135, -30), rotateBy(0.027, 10));
    const end = call(() => {
      this.isReordering = false;
    });
    this.runAction(sequence(spawn(resize, moveTo(0.35, x, y), ...(isRising ? [wobble] : [])), end));
  }

  /** Shows what the player has just gained. */
  animateResult(delta: number): void {
    const { x, y } = tournamentPlayerStyle.delta;
    const place = { x: this.width / 2 + x, y: this.height / 2 + y };
    animateDelta(delta, { ...place, parent: this, font: FONTS.PLAYER_VIEW_DELTA_TEXT });
  }

  private follow(): void {
    const { onChangeResultsListeners: listeners } = this.competition;
    const { id, player: isOwn } = this.player;
    listeners[`player_${id}`] = this.createListener((changed) => {
      if (changed === id) this.animateScore();
    });
    if (!isOwn) return;
    listeners.processPlaceAnimation = this.createListener(() => this.warn());
    this.warn();
  }

  private animateScore(): void {
    this.amountText.setString(this.player.amount);
    this.score.stopAllActions();
    const wobble = sequence(rotateTo(0.15, 15), rotateTo(0.15, -15), rotateTo(0.1, 0));
    this.score.runAction(sequence(spawn(ease(scaleTo(0.4, 1.4), easeOut(3)), wobble), scaleTo(0.15, 1)));
  }

  /** Flashes while the player is below the winning places and the tournament isn't over. */
  private warn(): void {
    const { competition, background, isWarning } = this;
    const isOver = competition.getFinishedOpponents().length === competition.listOpponents().length;
    if (isWarning || isOver || competition.calcPlace() < SAFE_PLACES) return;
    this.isWarning = true;
    const { alarm, player } = tournamentPlayerStyle.colors;
    const flash = (rest: number) => sequence(tintTo(FLASH_SECONDS, alarm.hex), tintTo(FLASH_SECONDS, rest));
    const again = call(() => {
      this.isWarning = false;
      this.warn();
    });
    background.runAction(sequence(flash(player.hex), again));
    this.details.runAction(flash(COLORS.WHITE.hex));
    this.halo ??= this.createHalo();
    this.halo.runAction(sequence(scaleTo(FLASH_SECONDS, 1.2), scaleTo(FLASH_SECONDS, 1)));
  }

  private createHalo(): Node {
    const { avatar } = this;
    const halo = new Sprite('@avatar#frame#avatar_frame');
    halo.color = tournamentPlayerStyle.colors.alarm.hex;
    avatar.put(halo, {}, -1);
    return halo;
  }

  private createBackground(): Node {
    const { width, height, image, colors } = tournamentPlayerStyle;
    const background = createPlate(image, { width, height });
    background.color = (this.player.player ? colors.player : colors.competitor).hex;
    return background;
  }
}

function createName(player: Competitor): Node {
  const { image, width, height, padding, playerColor } = tournamentPlayerStyle.name;
  const plate = createPlate(image, { width, height });
  if (player.player && playerColor) plate.color = playerColor.hex;
  const text = generateOnlyText(getShortName(player), FONTS.PLAYER_NAME_TEXT!);
  text.fitTo(width - 2 * padding);
  plate.put(text);
  return plate;
}

function getShortName(player: Competitor): string {
  const { name, id } = player;
  // A blank at the start isn't the end of the first name.
  if (name) return name.replace(/(.) .*/, '$1');
  throwAsync(`No player name ${JSON.stringify(player)}`);
  return `Player_${String(id).slice(-3)}`;
}
