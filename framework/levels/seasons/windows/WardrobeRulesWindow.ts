import { Clip, call, delay, forMode, moveTo, type Node, Sprite, sequence } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import type { Mission } from '../../../missions/Mission';
import { quarvel } from '../../../quarvel';
import { TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { Layout } from '../../../ui/layout/Layout';
import { createParagraph } from '../../../ui/text/createParagraph';
import { Window } from '../../../ui/window/Window';
import { wardrobeStages } from '../wardrobeStages';
import { findStageIcon } from './findStageIcon';
import { HeroFigure } from './HeroFigure';
import { wardrobeStyle } from './seasonStyles';

const style = wardrobeStyle.rules;
const OUTFITS = wardrobeStages.length + 1;

/** Explains the wardrobe while the hero tries on all clothes. The wardrobe opens afterwards. */
export class WardrobeRulesWindow extends Window {
  private hero!: HeroFigure;
  /** Icons of all pieces in a row that scrolls with the hero's clothes. */
  private strip!: Layout;
  private icons: Sprite[] = [];

  constructor(private readonly mission: Mission) {
    super();
  }

  protected override listBundles(): string[] {
    return ['wardrobe_window', 'hero'];
  }

  protected override onWindowLoaded(): void {
    const { width, height } = wardrobeStyle.button;
    super.onWindowLoaded({
      name: 'wardroberuleswindow',
      content: () => this.createContent(),
      button: { width, height, text: 'messages:OK' },
      onClose: () => quarvel.windows.open('WardrobeWindow', this.mission),
    });
  }

  private createContent(): Node {
    this.hero = new HeroFigure(style.hero);
    const text = createParagraph('messages:WardrobeRulesText', FONTS.SEASON_TEXT!, {
      width: wardrobeStyle.textWidth,
      height: style.textHeight,
    });
    const content = new Layout([this.hero, this.createStrip(), text], {
      direction: TOP_TO_BOTTOM,
      margin: wardrobeStyle.margin,
    });
    this.tryOn(0);
    content.setScale(forMode(style.scale));
    // The window's frame doesn't count the scale of its content.
    return new Layout([content]);
  }

  private createStrip(): Node {
    const { strip, icon } = style;
    this.icons = wardrobeStages.map((_, index) => {
      const sprite = new Sprite(findStageIcon(index + 1));
      sprite.setScale(icon.scale);
      sprite.opacity = icon.faded;
      return sprite;
    });
    this.strip = new Layout(this.icons, { margin: icon.margin });
    this.strip.setAnchorPoint(0, 0.5);
    this.strip.setPosition(0, strip.height / 2);
    const frame = new Clip();
    frame.setContentSize(strip.width, strip.height);
    frame.setAnchorPoint(0.5, 0.5);
    frame.addChild(this.strip);
    return frame;
  }

  /** Shows the hero in the clothes of a stage, and later those of the next one. */
  private tryOn(outfit: number): void {
    const { hero, icons, strip } = this;
    hero.figure.setSkin(`skin_${outfit}`);
    hero.figure.scaleX = Math.abs(hero.figure.scaleX) * (isMirrored(outfit) ? -1 : 1);
    icons.forEach((icon, index) => {
      icon.opacity = index === outfit - 1 ? 255 : style.icon.faded;
    });
    const offset = outfit > 0 ? icons[outfit - 1]!.x - style.strip.width / 2 : 0;
    const x = -Math.min(Math.max(0, offset), strip.width - style.strip.width);
    strip.stopAllActions();
    strip.runAction(moveTo(0.3, x, strip.y));
    if (jumps(outfit)) hero.jump();
    const next = call(() => this.tryOn((outfit + 1) % OUTFITS));
    hero.runAction(sequence(delay(showSeconds(outfit)), next));
  }
}

// Choreography: the hero jumps in every second outfit and turns round after each jump. The last outfit stays longer.
const jumps = (outfit: number) => outfit > 0 && outfit % 2 === 0;
const isMirrored = (outfit: number) => [3, 4, 7, 8, 11, 12].includes(outfit);
const showSeconds = (outfit: number) => (outfit === OUTFITS - 1 ? 5 : jumps(outfit) ? 2 : 1);
