import { call, delay, fadeIn, fadeOut, forMode, Node, removeSelf, sequence } from '../../../../engine';
import { addFonts } from '../../../core/styles/addFonts';
import { COLORS } from '../../../core/styles/COLORS';
import { FONTS } from '../../../core/styles/FONTS';
import { getSceneSize } from '../../../ui/scene/getSceneSize';
import { Spine } from '../../../ui/spine/Spine';
import { createParagraph } from '../../../ui/text/createParagraph';
import { episodeViewStyle } from '../episodeViewStyle';

addFonts({ EPISODE_CLOUD_TEXT: { size: 44, color: COLORS.COLOR_BROWN } });

/** Episodes from the cache load within this time and need no clouds. */
const SHORT_LOAD_SECONDS = 0.1;

const TEXT_SECONDS = 0.7;

/** Clouds that cover a page: while its episode loads, or because it can't be played any more. */
export class CloudsAnimation extends Node {
  private readonly clouds = new Spine('@episodes_resources#json#clouds_json');
  private readonly text = new Node();

  constructor(animation: 'idle' | 'old', text: string) {
    super();
    const { width, height } = forMode(episodeViewStyle.Background);
    this.clouds.setScale(width / this.clouds.width, height / this.clouds.height);
    this.addChild(this.clouds);
    this.clouds.setAnimation(0, animation, true);
    const place = animation === 'old' ? { x: 0, y: 0 } : episodeViewStyle.text;
    if (place) {
      this.text.addChild(createParagraph(text, FONTS.EPISODE_CLOUD_TEXT!, { width: getSceneSize().width / 2 }));
      this.text.setPosition(place.x, place.y);
    }
    this.addChild(this.text);
    if (animation === 'old') return;
    this.visible = false;
    this.text.opacity = 0;
    const appear = call(() => {
      this.visible = true;
      this.text.runAction(fadeIn(0.3));
    });
    this.runAction(sequence(delay(SHORT_LOAD_SECONDS), appear));
  }

  /** Opens the clouds and removes them. */
  open(): void {
    if (!this.visible) {
      this.removeFromParent();
      return;
    }
    this.text.runAction(sequence(fadeOut(TEXT_SECONDS), removeSelf()));
    this.clouds.setCompleteListenerRemove(() => this.runAction(removeSelf()));
    this.clouds.setAnimation(0, 'open');
  }
}
