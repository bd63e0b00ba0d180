import { type ByMode, forMode, Node, Sprite } from '../../../engine';
import { splitHalfByWord } from '../../../framework/core/splitHalfByWord';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { styleTable } from '../../../framework/core/styles/styles';
import { CountDown } from '../../../framework/core/time/CountDown';
import { ActionPlayer } from '../../../framework/flow/ActionPlayer';
import { quarvel } from '../../../framework/quarvel';
import { UseGoldButton } from '../../../framework/store/views/UseGoldButton';
import { Button } from '../../../framework/ui/buttons/Button';
import { ALIGN_START, TOP_TO_BOTTOM } from '../../../framework/ui/layout/arrangeWithMargins';
import { Layout } from '../../../framework/ui/layout/Layout';
import { applyHover, onClick } from '../../../framework/ui/pointer';
import { createParagraph } from '../../../framework/ui/text/createParagraph';
import { generateOnlyText } from '../../../framework/ui/text/generateOnlyText';
import { getLocalizedText } from '../../../framework/ui/text/getLocalizedText';
import { CountDownView } from '../../../framework/ui/widgets/CountDownView';
import { Window } from '../../../framework/ui/window/Window';
import { windowSizes } from '../../../framework/ui/window/windowSizes';
import { calcPrice } from '../../model/calcPrice';
import { Buildable } from '../../model/components/Buildable';
import { getGame } from '../../model/Game';
import type { Worker } from '../../progression/workers/Worker';
import { WindowPerson } from '../WindowPerson';

export const speedUpWindowStyle = styleTable('SpeedUpWindow', {
  margin: 40,
  padding: { x: 60, top: 110, bottom: 80 },
  textHeight: 220,
  /** Gap between the price button and the other choice. */
  choice: { margins: [50, 120, 120] as ByMode<number> },
  hint: { margin: 12, width: 360 },
  advert: { iconScale: 1.4, margin: 14 },
  timer: { width: 620, height: 100, bar: { width: 500, height: 60 }, stop: { width: 100, height: 100 } },
  person: { scale: 1.3, x: { align: 'center' as const, dx: -920 }, y: { align: 'bottom' as const, dy: -20 } },
});

/** Duration of the closing animation in milliseconds. */
const CLOSING = 300;

/** Offers to finish a job at once for gold, or for coins during an event. Sometimes an ad saves a part of the time. */
export class SpeedUpWindow extends Window {
  private price: UseGoldButton;

  constructor(private readonly worker: Worker) {
    super();
    this.price = this.createPriceButton();
  }

  protected override onWindowLoaded(): void {
    const { margin, padding } = speedUpWindowStyle;
    super.onWindowLoaded({
      name: 'SpeedUpWindow',
      title: 'messages:SpeedUpWindow.title',
      content: () => {
        // Turning the device removes the old button with its listeners.
        this.price = this.createPriceButton();
        return new Layout(this.createColumn(), { direction: TOP_TO_BOTTOM, margin, padding });
      },
      adjustToContent: true,
      closeButton: !this.price.useCoins,
    });
    const person = new WindowPerson(speedUpWindowStyle.person);
    this.addChild(person, 1);
    person.changePerson({ json: '@dialogues#json#worker_json', idle: 'idle_legs' });
    quarvel.metha.showControlsWhileFocused(this.control);
  }

  /** The counter that shows the currency of the price. */
  private get control(): string {
    return this.price.useCoins ? 'MenuBarCoinsItem' : 'MenuBarGoldItem';
  }

  private createColumn(): Node[] {
    const { choice } = speedUpWindowStyle;
    const timer = this.createTimer();
    if (this.price.useCoins) {
      const row = new Layout([this.price, this.createRefusal()], { margin: forMode(choice.margins) });
      return [timer, createText('messages:SpeedUpWindow.coinsText'), row];
    }
    if (this.worker.isSpeedUpBonusActive()) return [timer, this.createChoice()];
    return [createText('messages:SpeedUpWindow.text'), timer, this.price];
  }

  // Buttons

  private createPriceButton(): UseGoldButton {
    const { worker } = this;
    const { unit } = worker;
    const sale = {
      price: calcPrice(worker.getTimeLeft()),
      canCoins: true,
      button_images: Button.Images.button_green,
      image: '@reward_icons#frame#gold_small_png',
      coinImage: '@main#frame#coin_icon',
      eventName: ['speedup_worker_ruby', ...(unit ? [`speedup_${unit.getKey()}_ruby`] : [])],
      filter: () => worker.isBusy(),
      onClicked: () => this.speedUp(),
    };
    return new UseGoldButton(sale);
  }

  /**
   * Saves the new time together with the payment. The animation follows when the window has closed, and holds the focus
   * until then.
   */
  private speedUp(): void {
    this.close();
    this.worker.speedUp((show) => void getGame().counter.setTimeout(show, CLOSING));
    quarvel.metha.distract({
      focus: 'dospeedup',
      control: this.control,
      action: ActionPlayer.delay(CLOSING),
    });
  }

  private createRefusal(): Node {
    const text = generateOnlyText('messages:SpeedUpWindow.nothanks', FONTS.DARK_TEXT!);
    applyHover(text);
    onClick(text, () => this.close());
    return text;
  }

  /** Creates the choice between gold, for all of the time, and an ad, for a part of it. */
  private createChoice(): Node {
    const { advert, choice } = speedUpWindowStyle;
    const icon = new Sprite('@shared#frame#adicon_png');
    icon.setScale(advert.iconScale);
    const watch = new Button({
      ...windowSizes.button,
      button_images: Button.Images.button_blue,
      content: new Layout([icon, generateOnlyText('messages:Watch', FONTS.BUTTON_TEXT!)], { margin: advert.margin }),
      onClicked: () => {
        this.close();
        this.worker.speedUpForVideo();
      },
    });
    const or = generateOnlyText('messages:or', FONTS.DARK_TEXT!);
    // The boxes are as high as a button, so that "or" is level with the buttons, not with their hints.
    const word = new Node();
    word.setContentSize(or.width, windowSizes.button.height);
    word.put(or);
    const nodes = [
      addHint(this.price, 'messages:SpeedUpWindow.rubyHint'),
      word,
      addHint(watch, 'messages:SpeedUpWindow.watchHint'),
    ];
    return new Layout(nodes, { margin: forMode(choice.margins) / 2, align: ALIGN_START });
  }

  // Timer

  private createTimer(): Node {
    const { worker } = this;
    const { width, height, bar, stop } = speedUpWindowStyle.timer;
    const block = new Node();
    block.setContentSize(width, height);
    block.setAnchorPoint(0.5, 0.5);
    const countDown = new CountDown(worker.getTimeLeft(), {
      onFinish: () => {
        this.closeIfOpen();
      },
    });
    const clock = new CountDownView(countDown, {
      font: FONTS.LIGHT_TEXT!,
      bar: {
        ...bar,
        fullValue: worker.getFullJobTime(),
        progress: '@discreteprogress#frame#progress_bar_blue',
        background: '@discreteprogress#frame#dp_background',
        foreground: '@discreteprogress#frame#dp_stroke',
        progressFrames: true,
      },
    });
    clock.setPosition(width / 2, height / 2);
    const icon = new Sprite('@mergeui#frame#timer_icon_large');
    icon.setPosition((width - bar.width) / 2, height / 2);
    for (const node of [clock, icon]) block.addChild(node);
    if (worker.unit?.findComponent(Buildable)) {
      const button = this.createStopButton();
      button.setPosition(width - stop.width / 2, height / 2);
      block.addChild(button);
    }
    return block;
  }

  /** Takes the worker off a building. Its progress is kept. */
  private createStopButton(): Node {
    return new Button({
      ...speedUpWindowStyle.timer.stop,
      button_images: Button.Images.button_red,
      content: new Sprite('@main#frame#stop_icon'),
      onClicked: () => {
        this.close();
        this.worker.completeAssignment();
      },
    });
  }
}

const createText = (key: string): Node =>
  createParagraph(key, FONTS.DARK_TEXT!, {
    width: forMode(windowSizes.contentWidth),
    height: speedUpWindowStyle.textHeight,
  });

/** Puts a two-line explanation over a button. */
function addHint(button: Button, key: string): Node {
  const { margin, width } = speedUpWindowStyle.hint;
  const text = generateOnlyText(splitHalfByWord(getLocalizedText(key)).join('\n'), FONTS.DARK_TEXT!);
  text.setHorizontalAlignment('center');
  text.fitTo(width);
  return new Layout([text, button], { direction: TOP_TO_BOTTOM, margin });
}
