import {
  backIn,
  backOut,
  call,
  delay,
  ease,
  moveTo,
  Node,
  removeSelf,
  Sprite,
  sequence,
  show,
} from '../../../../engine';
import { Messages } from '../../../core/Messages';
import { noop } from '../../../core/noop';
import { addFonts } from '../../../core/styles/addFonts';
import { COLORS } from '../../../core/styles/COLORS';
import { Color } from '../../../core/styles/Color';
import { DECORATORS } from '../../../core/styles/DECORATORS';
import { FONTS } from '../../../core/styles/FONTS';
import type { FontStyle } from '../../../core/styles/FontStyle';
import { styleTable } from '../../../core/styles/styles';
import { quarvel } from '../../../quarvel';
import { bundles } from '../../../resources/bundles';
import { makeHideable } from '../../../ui/effects/HideHandler';
import { VERTICAL } from '../../../ui/layout/arrangeWithMargins';
import { Layout } from '../../../ui/layout/Layout';
import { getSceneOffsetY } from '../../../ui/scene/getSceneOffsetY';
import { runningContent } from '../../../ui/scene/SceneContent';
import { Spine } from '../../../ui/spine/Spine';
import { createScale9Sprite } from '../../../ui/sprites/createScale9Sprite';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';
import type { Level } from '../../episodes/Level';
import type { GameBase, GameMessageOptions } from '../../game/GameBase';
import type { LevelPart } from './LevelScene';

addFonts({
  GAME_MESSAGE_TEXT: { size: 60, color: COLORS.WHITE, stroke: { color: new Color(145, 56, 188), size: 1 } },
  GAME_MESSAGE_TITLE_TEXT: { size: 30, color: COLORS.WHITE, stroke: DECORATORS.IMAGE_FONT_STROKE },
});

export const gameMessageStyle = styleTable('GameMessageView', {
  /** Width of the title's text, and the height of its plate above the middle of the banner. */
  title: { width: 200, dy: 110 },
  /** Position of the character relative to the middle of the screen. */
  char: { x: 0, y: 300, scale: 1 },
  /** For a banner of equal tiles side by side: their distance. Otherwise one image is stretched. */
  pattern: undefined as { margin: number } | undefined,
  /** Seconds before the banner appears, and those it stays. */
  waitSeconds: 0.2,
  staySeconds: 1.2,
  slideSeconds: 0.5,
});

interface Look {
  suits: (level: Level) => boolean;
  /** In the bundle `gamemessage`. */
  image: string;
  font: string;
  /** Animation of the character beside the banner; `idle` by default. */
  animation?: string;
}
const always = () => true;
const isHard = (level: Level) => level.isHard();
const isTricky = (level: Level) => level.isTricky();
const isBonusRound = ({ episode }: Level) => episode.isBonusRound();

/**
 * Looks of the banner and of the plate with the title. The last one that suits the level and whose images exist is
 * used.
 */
const banners: readonly Look[] = [
  { suits: always, image: 'gamemessage_bg_png', font: 'GAME_MESSAGE_TEXT' },
  { suits: isHard, image: 'gamemessage_bg_hard_png', font: 'GAME_MESSAGE_HARD_TEXT', animation: 'idle_hard' },
  { suits: isTricky, image: 'tricky_level_msg_bg', font: 'GAME_MESSAGE_TRICKY_TEXT', animation: 'idle_tricky' },
  {
    suits: isBonusRound,
    image: 'bonus_round_level_msg_bg',
    font: 'GAME_MESSAGE_BONUS_ROUND_TEXT',
    animation: 'idle_bonus_round',
  },
];
const plates: readonly Look[] = [
  { suits: always, image: 'title_bg_png', font: 'GAME_MESSAGE_TITLE_TEXT' },
  { suits: isHard, image: 'title_bg_hard_png', font: 'GAME_MESSAGE_TITLE_TEXT_HARD' },
  { suits: isTricky, image: 'title_bg_tricky_png', font: 'GAME_MESSAGE_TITLE_TEXT_TRICKY' },
];

/** Shows messages of a game on a banner that slides over the scene: `game.onGameMessage(done, 'messages:VICTORY')`. */
export class GameMessageView extends Node implements LevelPart {
  static readonly DIRECTION_TOP_DOWN = 0;
  static readonly DIRECTION_TOP_TOP = 1;

  constructor(private readonly game: GameBase) {
    super();
    this.zOrder = 21;
    game.onGameMessage = this.createListener((...message) => this.show(...message));
  }

  /** Calls back when the banner has left. */
  show(done: () => void, text: string, title?: string, options: GameMessageOptions = {}): void {
    if (quarvel.flags.gameMessagesDisabled) {
      done();
      return;
    }
    const {
      direction,
      json = bundles.gamemessage?.jsons.game_message_json,
      delay: stay = gameMessageStyle.staySeconds,
    } = options;
    const { waitSeconds: wait, slideSeconds: slide } = gameMessageStyle;
    const banner = this.createBanner(text, title);
    const beyond = (runningContent()!.height + banner.height) / 2 + getSceneOffsetY();
    const hideCharacter = json ? this.addCharacter(json) : noop;
    const sound = call(() => quarvel.audio.playSound('@gamemessage#url#game_message_effect'));
    const end = direction === GameMessageView.DIRECTION_TOP_TOP ? beyond : -beyond;
    banner.setPosition(0, beyond);
    banner.visible = false;
    banner.runAction(
      sequence(
        delay(wait),
        show(),
        sound,
        ease(moveTo(slide, 0, 0), backOut),
        delay(stay),
        call(hideCharacter),
        sound,
        ease(moveTo(slide, 0, end), backIn),
        call(() => {
          banner.removeFromParent();
          done();
        }),
      ),
    );
  }

  place(): void {
    this.setPositionRound({ align: 'center' }, { align: 'center' });
  }

  private createBanner(text: string, title: string | undefined): Node {
    const { image, font } = pickLook(banners, this.game.level);
    const { width, height } = runningContent()!;
    // Also covers the screen when it is turned meanwhile.
    const banner = createStrip(image, 1.2 * Math.max(width, height ** 2 / width));
    banner.addChild(writeInMiddle(banner, { text, font, width: 0.9 * width }));
    if (title) banner.addChild(this.createPlate(banner, title));
    this.addChild(banner);
    return banner;
  }

  private createPlate({ width, height }: Node, text: string): Node {
    const { title } = gameMessageStyle;
    const { image, font } = pickLook(plates, this.game.level);
    const plate = new Sprite(image);
    plate.setPosition(width / 2, height / 2 + title.dy);
    plate.addChild(writeInMiddle(plate, { text, font, width: title.width }));
    return plate;
  }

  /** Returns the function that sends the character away. */
  private addCharacter(json: string): () => void {
    const { x, y, scale } = gameMessageStyle.char;
    const character = new Spine(json, scale);
    const animations = banners.filter(({ suits }) => suits(this.game.level)).map(({ animation = 'idle' }) => animation);
    character.setAnimation(0, animations.findLast((name) => character.findAnimation(name)) ?? 'idle');
    character.setPosition(x, y);
    this.addChild(character, 1);
    const slide = { easing: true, duration: 0.3 };
    const handler = makeHideable(character, VERTICAL);
    handler.hide({ instant: true });
    handler.show(slide);
    return () => {
      handler.hide(slide);
      character.runAction(sequence(delay(1), removeSelf()));
    };
  }
}

function createStrip(image: string, width: number): Node {
  const { pattern } = gameMessageStyle;
  const first = pattern ? new Sprite(image) : createScale9Sprite(image);
  if (!pattern) {
    first.setContentSize(width, first.height);
    return first;
  }
  const others = Array.from({ length: Math.ceil(width / (first.width + pattern.margin)) }, () => new Sprite(image));
  return new Layout([first, ...others], pattern);
}

function pickLook(looks: readonly Look[], level: Level): { image: string; font: FontStyle } {
  const suitable = looks.filter(({ suits }) => suits(level));
  const image = suitable.findLast((look) => bundles.gamemessage?.frames[look.image])?.image;
  return { image: `@gamemessage#frame#${image}`, font: FONTS[suitable.findLast((look) => FONTS[look.font])!.font]! };
}

/** Writes a text, or the one of a message key, in capitals. */
function writeInMiddle(plate: Node, { text, font, width }: { text: string; font: FontStyle; width: number }): Node {
  const label = generateOnlyText((Messages.has(text) ? Messages.get(text) : text).toUpperCase(), font);
  label.fitTo(width);
  label.setPosition(plate.width / 2, plate.height / 2);
  return label;
}
