import { call, delay, forMode, moveTo, sequence, type Touch } from '../../../engine';
import { noop } from '../../core/noop';
import { quarvel } from '../../quarvel';
import { BaseWindow } from '../../ui/window/BaseWindow';
import type { Dialogue } from './Dialogue';
import { type DialogueButtonOptions, DialoguePanel } from './DialoguePanel';
import { type DialogueViewStyle, dialogueViewStyle } from './dialogueStyle';

export interface DialogueViewOptions {
  /** True to darken the scene, and to treat every tap as one on the dialogue. */
  overlay?: boolean;
  /** False to keep the scene bright. */
  shadow?: boolean;
  /** True to treat every tap as one on the dialogue. */
  screenClicked?: boolean;
  /** False to let taps also reach what is below the dialogue. */
  swallowTouches?: boolean;
  button?: DialogueButtonOptions;
  /** Delay in seconds. */
  delay?: number;
  styles?: DialogueViewStyle;
}

/** Shows a dialogue at the bottom of the screen. The dialogue decides when the window closes. */
export class DialogueView extends BaseWindow {
  override name = 'DialogueViewWindow';
  protected override readonly parentScene: boolean;
  private readonly styles: DialogueViewStyle;
  private panel?: DialoguePanel;

  constructor(
    private readonly dialogue: Dialogue,
    private readonly options: DialogueViewOptions = {},
  ) {
    super();
    this.parentScene = dialogue.options.parentScene ?? false;
    this.styles = options.styles ?? dialogueViewStyle;
  }

  protected override listBundles(): string[] {
    return [...this.dialogue.bundlesToLoad];
  }

  protected override onWindowLoaded(): void {
    const { dialogue } = this;
    this.initializedSuccess = true;
    const panel = this.createPanel();
    panel.y = dialogue.options.showUp ? this.hiddenY : this.restY;
    dialogue.on('showUp', () => this.showUp(), this);
    dialogue.on('beforeClose', () => this.leave(), this);
    quarvel.audio.playSound('@dialogues_minimal#url#dialogue_effect');
    dialogue.onBundlesLoaded();
  }

  /** The panel has the width of the screen: recreate it after a resize, unless it is closing. */
  protected override adjustBaseWindow(): void {
    super.adjustBaseWindow();
    if (!this.panel || this.dialogue.closing) return;
    this.panel.removeFromParent();
    this.createPanel().y = this.restY;
    this.dialogue.repeatStage();
  }

  private createPanel(): DialoguePanel {
    const { dialogue, styles, options } = this;
    const panel = new DialoguePanel(dialogue, styles, options.button ?? {}, this.width - 2 * styles.widthPadding);
    panel.x = this.width / 2;
    this.addChild(panel);
    this.panel = panel;
    return panel;
  }

  private get restY(): number {
    return forMode(this.styles.height) / 2 + this.styles.offsetY;
  }
  private get hiddenY(): number {
    return -forMode(this.styles.height) / 2 - this.styles.showUp.y;
  }

  private showUp(): void {
    const { restY, styles } = this;
    const panel = this.panel!;
    const { x } = panel;
    panel.runAction(
      sequence(delay(this.options.delay ?? 0), moveTo(0.2, x, restY + styles.showUp.offset), moveTo(0.1, x, restY)),
    );
  }

  private leave(): void {
    const { dialogue, restY, hiddenY, styles } = this;
    const panel = this.panel!;
    const { x } = panel;
    const finish = () => {
      this.close();
      dialogue.finishClose();
    };
    panel.finishTyping();
    panel.stopAllActions();
    if (!dialogue.options.showUp) {
      finish();
      return;
    }
    const rise = moveTo(0.15, x, restY + styles.showUp.offset);
    panel.runAction(sequence(delay(0.3), rise, moveTo(0.15, x, hiddenY), call(finish)));
  }

  // The window

  protected override onTouchStart(touch: Touch): boolean {
    const { overlay, screenClicked, swallowTouches = true } = this.options;
    if (overlay || screenClicked || this.panel?.hasTouch(touch)) this.dialogue.screenClicked();
    return swallowTouches;
  }

  protected override getShadow() {
    const { overlay = false, shadow = true } = this.options;
    return overlay && shadow;
  }
  override popUpAnimation = noop;
  override closeAnimation(done: () => void): void {
    done();
  }
}
