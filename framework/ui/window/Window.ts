import { forMode, type Node, type Point, type Size, type Touch } from '../../../engine';
import { throwAsync } from '../../core/errors/throwAsync';
import { noop } from '../../core/noop';
import { once } from '../../core/once';
import { quarvel } from '../../quarvel';
import { bundles } from '../../resources/bundles';
import { BandButton } from '../buttons/BandButton';
import { Button } from '../buttons/Button';
import { Buttons } from '../buttons/Buttons';
import { getSceneSize } from '../scene/getSceneSize';
import { BaseWindow } from './BaseWindow';
import { BottomButton } from './BottomButton';
import { Decors } from './Decors';
import { WINDOW_ANIMATIONS, type WindowAnimation } from './WINDOW_ANIMATIONS';
import type { WindowOptions } from './WindowOptions';
import { WindowTitle } from './WindowTitle';
import { createCross, createHelpButton } from './windowButtons';
import { addForeground, createFrame, getBorder, hasBackground } from './windowFrame';
import { applyLook } from './windowLooks';
import { type WindowShareBox, windowShare } from './windowShare';
import { calcWindowScale, windowSizes } from './windowSizes';
import { windowStyle } from './windowStyle';

export type { WindowOptions } from './WindowOptions';

/** Seconds after opening during which a tap beside the window doesn't close it. */
const shadowTouchDelay = 0.5;

const WINDOW_SOUND = '@main#url#window_effect';

const currentMode = () => forMode<number>([0, 1, 2]);

/**
 * A window with a frame, a title and buttons. Subclasses create their content in `onWindowLoaded` and call
 * `super.onWindowLoaded({ title, content, button … })`.
 */
export abstract class Window extends BaseWindow {
  styles = windowStyle;
  /** The frame. It contains the content, the title and the buttons. */
  window?: Node;
  windowSize?: Size;
  /** Scale that fits the frame into the scene; at most 1. */
  windowScale = 1;
  /** Position of the frame at rest. */
  basePosition: Point = { x: 0, y: 0 };
  withBg = false;
  title?: WindowTitle;
  closeButton?: Button | BandButton;
  helpButton?: Button;
  buttons?: Buttons;
  protected shareBox?: WindowShareBox;
  /** Height added to the frame for the buttons and the check box for sharing. */
  private roomInside = 0;
  /** Height of the nodes below the frame, at the lower edge of the screen. */
  private roomBelow = 0;
  /** Decorations of the season. */
  decors?: Decors;

  protected windowOptions: WindowOptions = {};
  private shownContent?: Node;
  /** The screen mode that the content was created for. */
  private mode?: number;
  private touchStartInShadow = false;
  private whenTouchedInShadow: (touch: Touch) => void = noop;
  private finishPopUp = noop;

  // For subclasses

  protected customizeContent(): void {}
  protected customize(): void {}
  protected onPopUpAnimationFinished(): void {}
  /** Called for a tap beside the frame. */
  protected onTouchInShadow(_touch: Touch): void {
    if (!this.windowOptions.notCloseByTouchInShadow) this.close();
  }

  /** Builds the frame around the content. */
  protected override onWindowLoaded(own: WindowOptions = {}): void {
    const options = applyLook(own);
    const { title, name = typeof title === 'object' ? title.text : title, sound = WINDOW_SOUND } = options;
    this.initializedSuccess = true;
    this.windowOptions = options;
    this.styles = options.styles ?? windowStyle;
    this.name = name ?? 'window';
    if (options.onClose) this.onClose = options.onClose;
    this.build();
    if (this.shareBox) this.closeAnimationCallbacks.push(() => this.shareBox?.onWindowClose());
    const adapt = () => {
      // The images of a window are released while it still disappears: its frame only moves.
      if (this.closed) this.adjustWindow();
      else this.onChangeSceneSize();
    };
    quarvel.eventBus.on('changeSceneSize', adapt, this);
    if (options.closeButton !== false || options.closeByBackButton) this.closeByBackButton = () => this.close();
    this.runAfter(shadowTouchDelay, () => {
      this.whenTouchedInShadow = (touch) => this.onTouchInShadow(touch);
    });
    this.customize();
    this.checkFit();
    if (sound) quarvel.audio?.playSound(sound);
  }

  private build(): void {
    const { styles, windowOptions: options } = this;
    const { button, help, title, foreground } = options;
    const buttons = (options.buttons ?? []).filter((other) => other !== undefined);
    const content = typeof options.content === 'function' ? options.content() : options.content;
    this.mode = currentMode();
    this.shownContent = content;
    if (!content) return;
    this.customizeContent();
    this.withBg = hasBackground(styles, options);
    this.shareBox = options.share ? windowShare.createCheckBox(options.share, this, buttons) : undefined;
    const row = [button && new BottomButton(this, button), ...buttons];
    this.buttons = row.some(Boolean) ? new Buttons(row) : undefined;
    this.roomInside = this.calcShareRoom() + this.calcButtonRoom();
    const extraHeight = (options.extraHeight ?? 0) + this.roomInside;
    this.window = createFrame(content, styles, { ...options, extraHeight });
    this.windowSize = { width: this.window.width, height: this.window.height };
    this.addChild(this.window);
    const overlay = foreground && options.adjustToContent ? addForeground(content, foreground) : undefined;
    this.adjustWindow();
    if (options.closeButton !== false && styles.closeButton !== false) this.createCloseButton();
    if (help) this.helpButton = createHelpButton(this.window, styles, help);
    if (title && styles.Title) {
      const closeButton = this.closeButton instanceof Button ? this.closeButton : undefined;
      const neighbours = { closeButton, helpButton: this.helpButton };
      this.title = new WindowTitle(this.window, styles, neighbours, title, options);
    }
    const { window: frame, withBg } = this;
    this.decors = new Decors(
      { frame, withBg, foreground: overlay, titleBg: this.title?.background },
      quarvel.skins.getSlot('windowDecors', {
        decors: styles.decors,
        // Existing statistics fix some names with capitals or blanks; the skins' rules have neither.
        name: this.name.trim().toLowerCase(),
        level: options.level,
        window: this,
      }),
    );
    if (this.title) this.title.onUpdate = () => this.decors?.updateAll();
    this.placeContent(content);
    this.placeButtons();
    this.placeShareBox();
  }

  /** Returns the height that the buttons need in addition to the frame's border. */
  private calcButtonRoom(): number {
    const { buttons, styles, windowOptions: options } = this;
    if (!buttons?.height) return 0;
    const { bottomPadding, margin } = styles.BottomButton;
    const border = options.adjustToContent ? 0 : getBorder(styles, options).y + styles.contentOffset;
    return Math.max(0, bottomPadding + buttons.height + margin - border);
  }

  private calcShareRoom(): number {
    const { offsetBottom, offsetTop } = this.styles.ShareCheckBox;
    return this.shareBox ? this.shareBox.height + offsetBottom + offsetTop : 0;
  }

  /** The check box is above the bottom buttons, or at the frame's lower edge. */
  private placeShareBox(): void {
    const { shareBox, buttons, window: frame, styles } = this;
    if (!shareBox) return;
    const top = buttons ? styles.BottomButton.bottomPadding + buttons.height : 0;
    shareBox.setPositionRound(frame!.width / 2, top + styles.ShareCheckBox.offsetBottom + shareBox.height / 2);
    frame!.addChild(shareBox);
  }

  /** Moves the frame up, and shrinks it if necessary, so that this height at the bottom of the screen stays free. */
  leaveRoomBelow(height: number): void {
    this.roomBelow = height;
    this.adjustWindow();
  }

  /** Scales the frame like all windows and centres it, but keeps it below the menu bar. */
  private adjustWindow(): void {
    const { windowSize, window: frame, styles, roomBelow } = this;
    if (!windowSize || !frame) return;
    this.windowScale = styles.noWindowScale ? 1 : calcWindowScale(windowSize, styles.Background);
    if (roomBelow) {
      const room = this.height - forMode(windowSizes.menuBar) - roomBelow;
      this.windowScale = Math.min(this.windowScale, room / windowSize.height);
    }
    frame.setScale(this.windowScale);
    const { x, y } = this.windowOptions.bgOffset ?? styles.bgOffset ?? { x: 0, y: 0 };
    const half = (windowSize.height * this.windowScale) / 2;
    const lowest = roomBelow + styles.Background.paddingY + half;
    const clocks = this.withBg ? forMode(windowSizes.menuBarClocks) : 0;
    const belowClocks = Math.max(lowest, this.height - clocks - half);
    const highest = Math.min(belowClocks, this.height - forMode(windowSizes.menuBar) - half);
    const middle = (this.height + roomBelow) / 2 + y;
    this.basePosition = { x: this.width / 2 + x, y: styles.noWindowScale ? middle : Math.min(middle, highest) };
    frame.setPosition(this.basePosition.x, this.basePosition.y);
  }

  // Buttons

  private createCloseButton(): void {
    const { closeButtonDelay: wait, regularCloseButton } = this.windowOptions;
    const { styles } = this;
    const isCross = (this.withBg && !styles.bandButton) || styles.regularCloseButton || regularCloseButton;
    const nodes = { screen: this, frame: this.window! };
    if (isCross) this.closeButton = createCross(nodes, styles, { onClicked: () => this.close(), wait });
    else this.createCloseBandButton({ wait });
  }

  private createCloseBandButton({ immediate = false, wait = 0 }): void {
    this.closeButton?.removeFromParent();
    const band = new BandButton({ onClicked: () => this.close() });
    this.closeButton = band;
    this.addChild(band, 1);
    if (immediate) return;
    band.hide({ instant: true });
    band.show(wait);
  }

  private placeButtons(): void {
    const { buttons, window: frame, styles } = this;
    if (!buttons) return;
    frame!.addChild(buttons);
    buttons.arrange();
    buttons.setPositionRound(frame!.width / 2, buttons.height / 2 + styles.BottomButton.bottomPadding);
  }

  private placeContent(content: Node): void {
    const { adjustToContent, contentOffsetX = 0, contentOffsetY = 0 } = this.windowOptions;
    const frame = this.window!;
    const raised = adjustToContent ? 0 : this.styles.contentOffset;
    content.setAnchorPoint2();
    content.setPositionRound(
      frame.width / 2 + contentOffsetX,
      (frame.height + this.roomInside) / 2 + raised + contentOffsetY,
    );
    frame.addChild(content);
  }

  // Size

  protected onChangeSceneSize(): void {
    // A running animation would end at the size for the old screen.
    this.window?.stopAllActions();
    if (this.window) this.window.opacity = this.styles.Background.opacity ?? 255;
    this.finishPopUp();
    if (typeof this.windowOptions.content === 'function' && this.mode !== currentMode()) this.rebuild();
    else this.adjustWindow();
    if (this.closeButton instanceof BandButton) this.createCloseBandButton({ immediate: true });
  }

  /** Rebuilds the frame with new content; needs a `content` function in the options. */
  protected rebuild(): void {
    if (this.closed) return;
    // Remove the buttons without a clean-up, which would end their listeners. Buttons that were removed after their use
    // stay away.
    const buttons = (this.windowOptions.buttons ?? []).filter((button) => button?.parent);
    for (const button of buttons) button?.removeFromParent({ cleanup: false });
    this.windowOptions = { ...this.windowOptions, buttons };
    this.window?.removeFromParent();
    this.closeButton?.removeFromParent();
    this.build();
  }

  /** Call it after a change of the frame's size. */
  protected onChangeBackground(): void {
    this.title?.resetPlace();
    this.decors?.updateAll();
  }

  private checkFit(): void {
    const { window: frame, windowScale, shownContent: content } = this;
    const { width } = getSceneSize();
    if (!frame || frame.width * frame.scaleX <= width + windowStyle.checkFitThreshold) return;
    throwAsync(
      `Window width ${frame.width} scale ${frame.scaleX} windowScale ${windowScale} is greater than scene width ${width}` +
        (content ? `, content width ${content.width} scale ${content.scaleX}` : ''),
    );
  }

  // Touches

  private touchInShadow(touch: Touch): boolean {
    if (!this.initializedSuccess) return false;
    return !this.window?.hasTouch(touch);
  }
  protected override onTouchStart(touch: Touch): boolean {
    this.touchStartInShadow = this.touchInShadow(touch);
    return this.visible;
  }
  protected override onTouchEnd(touch: Touch): void {
    if (this.touchStartInShadow && this.touchInShadow(touch)) this.whenTouchedInShadow(touch);
  }

  // Opening and closing

  override displaySelf(): void {
    super.displaySelf();
    this.shareBox?.updateState();
  }

  protected override getShadow() {
    return this.styles.shadow;
  }

  override popUpAnimation(): void {
    this.finishPopUp = once(() => this.onPopUpAnimationFinished());
    const animation = this.chooseAnimation();
    this.window?.stopAllActions();
    if (animation) animation.open(this, this.finishPopUp);
    else this.finishPopUp();
  }

  override closeAnimation(done: () => void): void {
    const hasOwnSound = bundles.main?.urls.close_window_effect !== undefined;
    quarvel.audio?.playSound(hasOwnSound ? '@main#url#close_window_effect' : WINDOW_SOUND);
    const { windowShowUpAnimation: style } = this.styles;
    const animation = style !== false && style.force ? this.chooseAnimation() : undefined;
    if (animation) animation.close(this, done);
    else done();
  }

  override closeDuration(): number {
    return this.styles.closeAnimation.duration;
  }

  override stop(): void {
    super.stop();
    this.window?.stopAllActions();
  }

  private chooseAnimation(): WindowAnimation | undefined {
    const { windowShowUpAnimation } = this.styles;
    if (!windowShowUpAnimation || (!this.window && !this.isForce)) return undefined;
    const { name, force } = windowShowUpAnimation;
    return WINDOW_ANIMATIONS[this.withBg || force ? name : 'default'];
  }
}
