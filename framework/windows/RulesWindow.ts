import { type ByMode, forMode, type Node, type Placement, type Point, type Size } from '../../engine';
import { FONTS } from '../core/styles/FONTS';
import { overrideStyles } from '../core/styles/overrideStyles';
import { type StylePatch, styleTable } from '../core/styles/styles';
import { HORIZONTAL, TOP_TO_BOTTOM } from '../ui/layout/arrangeWithMargins';
import { createBox } from '../ui/layout/createBox';
import { Layout } from '../ui/layout/Layout';
import { createPicture } from '../ui/spine/createPicture';
import { createParagraph } from '../ui/text/createParagraph';
import { matchFontSizes } from '../ui/text/matchFontSizes';
import { StoryTeller } from '../ui/widgets/StoryTeller';
import { Window } from '../ui/window/Window';

export const rulesWindowStyle = styleTable('RulesWindow', {
  /** Size of the animation's box, and the position in it. */
  animation: { width: 600, height: 410, x: 0, y: 50, scale: 1.05, name: 'animation' },
  /** Leaves room for two lines below the feet. */
  storyTeller: { scale: 0.88 },
  subText: {
    width: 230,
    /** Largest heights: two lines at the top, and less than that below the figure's feet. */
    height: 104,
    bottomHeight: 90,
    left: { x: { align: 'left' }, y: { align: 'top' } } as Placement,
    right: { x: { align: 'right' }, y: { align: 'top' } } as Placement,
    bottom: { x: { align: 'center' }, y: { align: 'bottom' } } as Placement,
  },
  text: [
    { width: 640, height: 300 },
    { width: 500, height: 420 },
    { width: 500, height: 420 },
  ] as ByMode<Size>,
  /** Fonts of the main text, in games without `RULES_WINDOW_TEXT`, and of the three short texts. */
  textFont: 'WINDOW_TEXT',
  font: 'WINDOW_SMALL_TEXT',
  /** Size of the button, and offset of the frame; the usual ones by default. */
  button: {} as Partial<Size>,
  bgOffset: undefined as Point | undefined,
  margin: [30, 90, 90] as ByMode<number>,
});

export interface Rules {
  /** Name in the statistics. */
  name: string;
  /** Prefix of the message keys. */
  prefix: string;
  /** The animation. Without it, the storyteller stands in. */
  json?: string;
  buttonText?: string;
  bundles?: readonly string[];
  styles?: StylePatch<typeof rulesWindowStyle>;
}

/** Explains a feature with an animation and short texts. */
export class RulesWindow extends Window {
  private readonly style: typeof rulesWindowStyle;

  constructor(private readonly rules: Rules) {
    super();
    this.style = overrideStyles(rulesWindowStyle, rules.styles ?? {}, { copy: true });
  }

  /** Called for the button; derived windows can do more than close. */
  protected onPressed(): void {
    this.close();
  }

  protected override listBundles(): string[] {
    const { bundles = [], json } = this.rules;
    return [...bundles, ...(json ? [] : StoryTeller.listBundles())];
  }

  protected override onWindowLoaded(): void {
    const { name, prefix, buttonText = 'messages:OK' } = this.rules;
    const { button, bgOffset } = this.style;
    super.onWindowLoaded({
      sound: false,
      name,
      title: `${prefix}Title`,
      content: () => this.createContent(),
      bgOffset,
      button: { ...button, text: buttonText, onPressed: () => this.onPressed() },
    });
  }

  private createContent(): Node {
    const { margin, textFont } = this.style;
    const text = this.write('text2', forMode(this.style.text), FONTS.RULES_WINDOW_TEXT ?? FONTS[textFont]!);
    return new Layout([this.createPicture(), text], {
      direction: forMode([TOP_TO_BOTTOM, HORIZONTAL, HORIZONTAL]),
      margin: forMode(margin),
    });
  }

  private createPicture(): Node {
    const { animation, subText } = this.style;
    const box = createBox(animation);
    const figure = this.createFigure();
    box.put(figure, animation);
    const say = (key: string, size: Size, place: Placement) => {
      const label = this.write(key, size, FONTS[this.style.font]!);
      box.addChild(label);
      label.setPositionRound(place);
      return label;
    };
    matchFontSizes([say('text3', subText, subText.left), say('text4', subText, subText.right)]);
    say('text1', { width: animation.width, height: subText.bottomHeight }, subText.bottom);
    return box;
  }

  private createFigure(): Node {
    const { animation, storyTeller } = this.style;
    const { name, scale } = animation;
    const own = createPicture({ json: this.rules.json, idle: name });
    const figure = own ?? new StoryTeller();
    figure.setScale(own ? scale : storyTeller.scale);
    return figure;
  }

  private write(key: string, size: Size, font: (typeof FONTS)[string] & object) {
    return createParagraph(`${this.rules.prefix}${key}`, font, size);
  }
}
