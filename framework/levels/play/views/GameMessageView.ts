import {
  backIn,
  backOut,
  call,
  delay,
  ease,
  moveTo,
  Node,
  type Placement,
  removeSelf,
  type Size,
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
import { toCapitals } from '../../../ui/text/toCapitals';
import { type ByDifficulty, byDifficulty } from '../../episodes/byDifficulty';
import type { GameBase, GameMessageOptions } from '../../game/GameBase';
import type { LevelPart } from './LevelScene';

addFonts({
  GAME_MESSAGE_TEXT: { size: 60, color: COLORS.WHITE, stroke: { color: new Color(145, 56, 188), size: 1 } },
  GAME_MESSAGE_TITLE_TEXT: {
    size: 30,
    color: COLORS.WHITE,
    stroke: DECORATORS.IMAGE_FONT_STROKE,
    shadow: DECORATORS.IMAGE_FONT_SHADOW,
  },
});

/** Images in the bundle `gamemessage`, and fonts. Those that a game lacks are replaced by easier levels' ones. */
interface Look {
  images: ByDifficulty<string>;
  fonts: ByDifficulty<string>;
}

export const gameMessageStyle = styleTable('GameMessageView', {
  /** Position of the message on the banner. */
  text: { x: { align: 'center' }, y: { align: 'center' } } as Placement,
  /** Width of the title's text, and its position on the plate. */
  title: { width: 200, x: { align: 'center' }, y: { align: 'center' } } as Placement & { width: number },
  /** Position of the title's plate on the banner. With a size, its image is stretched. */
  titleBg: { x: { align: 'center' }, y: { align: 'center', dy: 110 } } as Placement & Partial<Size>,
  banner: {
    images: {
      regular: 'gamemessage_bg_png',
      hard: 'gamemessage_bg_hard_png',
      tricky: 'tricky_level_msg_bg',
      bonus: 'bonus_round_level_msg_bg',
    },
    fonts: {
      regular: 'GAME_MESSAGE_TEXT',
      hard: 'GAME_MESSAGE_HARD_TEXT',
      tricky: 'GAME_MESSAGE_TRICKY_TEXT',
      bonus: 'GAME_MESSAGE_BONUS_ROUND_TEXT',
    },
  } as Look,
  plate: {
    images: { regular: 'title_bg_png', hard: 'title_bg_hard_png', tricky: 'title_bg_tricky_png' },
    fonts: {
      regular: 'GAME_MESSAGE_TITLE_TEXT',
      hard: 'GAME_MESSAGE_TITLE_TEXT_HARD',
      tricky: 'GAME_MESSAGE_TITLE_TEXT_TRICKY',
    },
  } as Look,
  /** Position of the character relative to the middle of the screen. */
  char: {
    x: 0,
    y: 300,
    scale: 1,
    animations: { regular: 'idle', hard: 'idle_hard', tricky: 'idle_tricky', bonus: 'idle_bonus_round' },
  },
  /** For a banner of equal tiles side by side: their distance. Otherwise one image is stretched. */
  pattern: undefined as { margin: number } | undefined,
  /** Seconds before the banner appears, and those it stays. */
  waitSeconds: 0.2,
  staySeconds: 1.2,
  slideSeconds: 0.5,
});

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
    const { images, fonts } = gameMessageStyle.banner;
    // The last round of a knockout is as important as a hard level.
    const regular = this.game.round?.isLast ? (images.hard ?? images.regular) : images.regular;
    const { image, font } = this.pickLook({ images: { ...images, regular }, fonts });
    const { width, height } = runningContent()!;
    // Also covers the screen when it is turned meanwhile.
    const banner = createStrip(image, 1.2 * Math.max(width, height ** 2 / width));
    write(banner, { text, font, width: 0.9 * width, place: gameMessageStyle.text });
    if (title) this.addPlate(banner, title);
    this.addChild(banner);
    return banner;
  }

  private addPlate(banner: Node, text: string): void {
    const { title, titleBg, plate: look } = gameMessageStyle;
    const { image, font } = this.pickLook(look);
    const { width, height, ...place } = titleBg;
    const plate = width && height ? createScale9Sprite(image) : new Sprite(image);
    if (width && height) plate.setContentSize(width, height);
    banner.addChild(plate);
    plate.setPositionRound(place);
    write(plate, { text, font, width: title.width, place: title });
  }

  private pickLook({ images, fonts }: Look): { image: string; font: FontStyle } {
    const { level } = this.game;
    const image = byDifficulty(level, images, (name) => bundles.gamemessage?.frames[name]);
    return { image: `@gamemessage#frame#${image}`, font: FONTS[byDifficulty(level, fonts, (name) => FONTS[name])]! };
  }

  /** Returns the function that sends the character away. */
  private addCharacter(json: string): () => void {
    const { x, y, scale, animations } = gameMessageStyle.char;
    const character = new Spine(json, scale);
    const animation = byDifficulty(this.game.level, animations, (name) => character.findAnimation(name));
    character.setAnimation(0, animation);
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

interface Message {
  text: string;
  font: FontStyle;
  width: number;
  place: Placement;
}

/** Writes a text, or the one of a message key, in capitals. */
function write(plate: Node, { text, font, width, place: { x, y } }: Message): void {
  const label = generateOnlyText(toCapitals(Messages.has(text) ? Messages.get(text) : text), font);
  label.fitTo(width);
  plate.addChild(label);
  label.setPositionRound(x, y);
}
