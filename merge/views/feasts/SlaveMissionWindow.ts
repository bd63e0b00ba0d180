import { delay, forMode, type Node, type Point, repeatForever, Sprite, scaleTo, sequence } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import type { Mission } from '../../../framework/missions/Mission';
import { quarvel } from '../../../framework/quarvel';
import { createBox } from '../../../framework/ui/layout/createBox';
import { fitToBox } from '../../../framework/ui/layout/fitToBox';
import { Spine } from '../../../framework/ui/spine/Spine';
import { createPlate } from '../../../framework/ui/sprites/createPlate';
import { createScale9Sprite } from '../../../framework/ui/sprites/createScale9Sprite';
import { evenLines } from '../../../framework/ui/text/evenLines';
import { generateOnlyText } from '../../../framework/ui/text/generateOnlyText';
import { createUnframedStyle } from '../../../framework/ui/window/createUnframedStyle';
import { Window } from '../../../framework/ui/window/Window';
import { WindowPerson } from '../WindowPerson';
import { slaveMissionStyles } from './slaveMissionStyles';

/** Announces a time-limited bonus: energy in chests, or prices in coins. */
export class SlaveMissionWindow extends Window {
  private heap?: Node;
  private readonly style: (typeof slaveMissionStyles)['EnergyTime' | 'CoinsTime'];

  constructor(private readonly mission: Mission) {
    super();
    this.style = slaveMissionStyles[mission.entry.name as 'EnergyTime' | 'CoinsTime'];
  }

  protected override listBundles(): string[] {
    return ['slave_missions'];
  }

  protected override onWindowLoaded(): void {
    super.onWindowLoaded({
      sound: false,
      name: 'SlaveMissionWindow',
      noBackground: { keepSize: true },
      styles: createUnframedStyle(),
      content: () => this.createContent(),
    });
    if (this.isAboutCoins) quarvel.metha.showControlsWhileFocused('MenuBarCoinsItem');
    const person = new WindowPerson(this.style.place);
    this.addChild(person, 1);
    person.changePerson(this.style.person);
    if (!this.isAboutCoins) return;
    // Mirrored, because the saw would reach beyond the screen's left edge.
    person.setScale(-1, 1);
    this.heap = new Sprite('@slave_missions#frame#coin_heap');
    this.heap.setAnchorPoint(0.5, 1);
    this.addChild(this.heap, 2);
    this.placeHeap();
  }

  protected override onChangeSceneSize(): void {
    super.onChangeSceneSize();
    this.placeHeap();
  }

  private placeHeap(): void {
    const { x, y, scale } = forMode(this.style.place);
    this.heap?.setScale(scale);
    this.heap?.setPosition(this.width / 2 + x.dx, y.dy + slaveMissionStyles.heap.overlap * scale);
  }

  private get isAboutCoins(): boolean {
    return this.mission.entry.name === 'CoinsTime';
  }

  private createContent(): Node {
    const { texts } = this.style;
    const { size, picture, title, text: textStyle } = forMode(slaveMissionStyles.content);
    const content = createBox(size);
    const image = this.createPicture();
    fitToBox(image, picture);
    content.put(image, { y: picture.dy });
    content.put(this.createTitle(title), { y: title.dy });
    const text = generateOnlyText(`messages:SlaveMissionWindow.${texts}.description`, FONTS.SLAVE_MISSION_TEXT!);
    text.setHorizontalAlignment('center');
    evenLines(text, textStyle.width);
    text.fitTo(textStyle.width, textStyle.height);
    content.put(createTextPlate(text), { y: textStyle.dy });
    content.put(text, { y: textStyle.dy });
    return content;
  }

  private createPicture(): Node {
    if (this.isAboutCoins) {
      const coins = new Sprite('@slave_missions#frame#coins_animation');
      for (const place of slaveMissionStyles.sparkles) coins.addChild(createSparkle(place));
      return coins;
    }
    const animation = new Spine('@slave_missions#json#energy_animation');
    animation.setIdle('animation');
    return animation;
  }

  private createTitle(style: { width: number; height: number; textWidth: number }): Node {
    const { titlePlate, texts } = this.style;
    const plate = createPlate(titlePlate, style);
    const text = generateOnlyText(`messages:SlaveMissionWindow.${texts}.title`, FONTS.SLAVE_MISSION_TITLE!);
    text.fitTo(style.textWidth, style.height);
    text.setPosition(style.width / 2, style.height / 2);
    plate.addChild(text);
    return plate;
  }
}

function createTextPlate(text: Node): Node {
  const { x, y, opacity } = slaveMissionStyles.plate;
  const plate = createScale9Sprite('@slave_missions#frame#text_plate');
  plate.setContentSize(text.width * text.scaleX + 2 * x, text.height * text.scaleY + 2 * y);
  plate.opacity = opacity;
  return plate;
}

/** Creates a sparkle that lights up now and then. */
function createSparkle({ x, y }: Point): Node {
  const sparkle = new Sprite('@slave_missions#frame#sparkle');
  const pause = 0.6 + 2 * Math.random();
  sparkle.setPosition(x, y);
  sparkle.setScale(0);
  sparkle.runAction(repeatForever(sequence(delay(pause), scaleTo(0.25, 1), scaleTo(0.35, 0), delay(pause))));
  return sparkle;
}
