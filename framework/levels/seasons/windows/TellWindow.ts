import { forMode, type Node } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import { HORIZONTAL, TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { Layout } from '../../../ui/layout/Layout';
import { createParagraph } from '../../../ui/text/createParagraph';
import { StoryTeller } from '../../../ui/widgets/StoryTeller';
import { Window } from '../../../ui/window/Window';
import { HeroView } from '../../windows/parts/HeroView';
import { tellWindowStyle as style } from './seasonStyles';

export interface Message {
  /** Selects the text's looks in the style table. */
  type?: string;
  title: string;
  text: string;
  buttonText?: string;
  /** Called when the button has closed the window. */
  onPressed?: () => void;
}

/** A message of the storyteller. */
export class TellWindow extends Window {
  constructor(private readonly message: Message) {
    super();
  }

  protected override listBundles(): string[] {
    return style.hero ? ['hero'] : StoryTeller.listBundles();
  }

  protected override onWindowLoaded(): void {
    const { title, buttonText = 'messages:OK', onPressed } = this.message;
    const press = () => {
      this.close();
      onPressed?.();
    };
    super.onWindowLoaded({
      name: 'tellwindow',
      title,
      content: () => this.createContent(),
      button: { width: style.button.width, text: buttonText, onPressed: press },
    });
    if (style.hero) this.addChild(new HeroView(style.hero), 1);
  }

  private createContent(): Node {
    const { type = '', text: message } = this.message;
    const { font = 'WINDOW_TEXT', text: size = style.text } = style.types[type] ?? {};
    const text = createParagraph(message, FONTS[font]!, forMode(size));
    return new Layout([style.hero ? undefined : new StoryTeller(), text], {
      direction: forMode([TOP_TO_BOTTOM, HORIZONTAL, HORIZONTAL]),
      margin: forMode(style.margin),
      padding: { top: forMode(style.paddingTop) },
    });
  }
}
