import { Node, Sprite } from '../../../../engine';
import { Messages } from '../../../core/Messages';
import { FONTS } from '../../../core/styles/FONTS';
import { CountDown } from '../../../core/time/CountDown';
import { DataLoader } from '../../../data/DataLoader';
import { DataLoaderTypes } from '../../../data/DataLoaderTypes';
import { quarvel } from '../../../quarvel';
import { isLinkLoaded } from '../../../resources/virtualLinks';
import { Button } from '../../../ui/buttons/Button';
import { SCALE_ANIMATION } from '../../../ui/effects/HideHandler';
import { makeControl } from '../../../ui/effects/makeControl';
import { VERTICAL } from '../../../ui/layout/arrangeWithMargins';
import { fitToBox } from '../../../ui/layout/fitToBox';
import { FixedWidthScene } from '../../../ui/scene/FixedWidthScene';
import type { BackgroundStyle } from '../../../ui/scene/sceneStyle';
import { Spine } from '../../../ui/spine/Spine';
import { createPlate } from '../../../ui/sprites/createPlate';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';
import { CountDownView } from '../../../ui/widgets/CountDownView';
import { dailyCupSceneStyle as style } from './cupStyles';
import { DailyCupTable } from './DailyCupTable';

/** The daily cup: its participants, the time left, and the button that starts its next level. */
export class DailyCupScene extends FixedWidthScene {
  private readonly cup = quarvel.dailyCup!;
  /** Parent of everything but the buttons. Its middle is (0, 0). */
  private readonly container = new Node();
  /** Parents of the buttons, at the lower edge. */
  private readonly places = [new Node(), new Node(), new Node()] as const;
  private readonly play = new Button({
    ...style.play,
    button_images: Button.Images.button_green,
    text: 'messages:Play',
    onClicked: () => this.onPlayClicked(),
  });
  private readonly help = this.createCornerButton('help', 'DailyCupRulesWindow');
  private readonly leaders = this.createCornerButton('leaders', 'DailyCupLeadersWindow');
  private table?: DailyCupTable;
  private loading?: Node;
  private time?: Node;
  private warning?: Node;

  constructor() {
    super('dailycup');
    const { cup } = this;
    this.scene.addChild(this.container);
    this.createTitle();
    makeControl(this.container, 'dailyCupMainContainer', SCALE_ANIMATION);
    this.placeParts();
    for (const place of this.places) this.scene.addChild(place, 1);
    const buttons = { helpButton: this.help, playButton: this.play, leadersButton: this.leaders };
    Object.entries(buttons).forEach(([name, button], index) => {
      this.places[index]!.addChild(button);
      makeControl(button, name, VERTICAL);
    });
    quarvel.playSession.set('daily_cup_dau', true);
    quarvel.environment.episodeNo = undefined;

    this.onNoConnectionInfo();
    cup.onNoConnectionListener = this.createListener(() => this.onNoConnectionInfo());
    if (cup.isActive()) this.createTable();
    else this.createLoading();
    cup.onActivationListener = this.createListener(() => this.onChangeActivation());
    this.updateState();
    cup.updateListeners.scene = this.createListener(() => this.updateState());
    quarvel.placements.run('INTERMEDIATE');
  }

  protected override getBackgroundStyles(): BackgroundStyle {
    return { background: '@daily_cup#url#background' };
  }

  /** Explains the rules at the first visit. */
  protected override displayIntro(done: () => void): void {
    const key = DataLoaderTypes.DAILY_CUP_RULES;
    if (DataLoader.load(key)) {
      done();
      return;
    }
    quarvel.metha.showWindow('DailyCupRulesWindow')(() => {
      DataLoader.save(key, true);
      done();
    });
  }

  protected override placeParts(): void {
    const { width, height } = this.scene;
    const bottom = style.buttons.y - this.getBandHeight();
    this.container.setPosition(width / 2, height / 2);
    this.table?.adjustSize(width - style.table.margin);
    const { x } = style.buttons;
    const [left, middle, right] = this.places;
    left.setPosition(x, bottom);
    middle.setPosition(width / 2, bottom);
    right.setPosition(width - x, bottom);
  }

  private createCornerButton(image: string, window: string): Button {
    const { metha } = quarvel;
    const button = new Button({
      button_png: `@daily_cup#frame#${image}`,
      button_on_png: `@daily_cup#frame#${image}`,
      onClicked: () => metha.display({ focus: window, action: metha.showWindow(window) }),
    });
    button.setScale(style.buttons.scale);
    return button;
  }

  private createTitle(): void {
    const { y, width, height, background: size, images, icon: iconStyle } = style.title;
    const background = createPlate(images.find(isLinkLoaded) ?? images.at(-1)!, size);
    const text = generateOnlyText('messages:DailyCup.title', FONTS.CUP_TITLE_TEXT!);
    text.fitTo(width, height);
    for (const node of [background, text]) {
      node.setPosition(0, y);
      this.container.addChild(node);
    }
    if (!iconStyle) return;
    const icon = new Sprite(iconStyle.image);
    icon.setPosition(iconStyle.x, y + iconStyle.dy);
    this.container.addChild(icon);
  }

  // ——— The cup ———

  private updateState(): void {
    const { cup, play } = this;
    const canPlay = cup.stillCanPlay();
    this.time?.removeFromParent();
    this.time = canPlay
      ? new CountDownView(new CountDown(cup.getTimeLeft()!), { font: FONTS.CUP_TIME_TEXT! })
      : generateOnlyText(cup.isActive() ? 'messages:DailyCup.finished' : '', FONTS.CUP_TIME_TEXT!);
    this.time.setPosition(0, style.time.y);
    this.container.addChild(this.time);
    play.text?.setString(Messages.get(cup.isFinished() ? 'Next' : 'Play'));
    play.text?.fitTo(play.width - 2 * style.playPadding);
    if (canPlay || cup.isFinished()) play.enable();
    else play.disable();
  }

  private onPlayClicked(): void {
    const { cup } = this;
    const { metha, notification } = quarvel;
    if (!cup.stillCanPlay()) {
      if (cup.isFinished()) cup.restart();
    } else if (cup.noConnection) notification.create('messages:InternetConnectionError');
    else metha.display({ focus: 'PlayDailyCup', control: 'MenuBarGoldItem', action: cup.wantsToPlay });
  }

  private onChangeActivation(): void {
    this.loading?.removeFromParent();
    this.table?.runFinishAnimation();
    this.table = undefined;
    if (this.cup.isActive()) this.createTable().runStartAnimation(0.7);
    else this.createLoading();
  }

  private createTable(): DailyCupTable {
    const table = new DailyCupTable(this.cup);
    table.setPosition(0, style.table.y);
    table.adjustSize(this.scene.width - style.table.margin);
    this.container.addChild(table);
    this.table = table;
    return table;
  }

  private createLoading(): void {
    const loading = new Spine('@main#json#wait_json');
    loading.setIdle('idle');
    this.container.addChild(loading);
    this.loading = loading;
  }

  /** Shows or removes the panel about the lost connection. */
  private onNoConnectionInfo(): void {
    this.warning?.removeFromParent();
    if (!this.cup.noConnection) return;
    const { width, height, padding } = style.message;
    const panel = createPlate('@main#frame#window_inner_bg_png', { width, height });
    const text = generateOnlyText('messages:InternetConnectionError', FONTS.WINDOW_TEXT!);
    fitToBox(text, { width: width - 2 * padding, height: height - 2 * padding });
    panel.put(text);
    this.container.addChild(panel, 1);
    this.warning = panel;
  }
}
