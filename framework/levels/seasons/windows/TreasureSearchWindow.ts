import { forMode, Node, Sprite } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import type { Mission } from '../../../missions/Mission';
import { closeAndPlay } from '../../../missions/windows/closeAndPlay';
import { quarvel } from '../../../quarvel';
import { HORIZONTAL, TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { createBox } from '../../../ui/layout/createBox';
import { Layout } from '../../../ui/layout/Layout';
import { Spine } from '../../../ui/spine/Spine';
import { createParagraph } from '../../../ui/text/createParagraph';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';
import type { LabelTTF } from '../../../ui/text/LabelTTF';
import { tooltipStyle } from '../../../ui/tooltip/tooltipStyle';
import { RulesWindow } from '../../../windows/RulesWindow';
import { TreasureSearch } from '../TreasureSearch';
import { MissionGameWindow } from './MissionGameWindow';
import { treasureSearchStyle as style } from './seasonStyles';
import { type Place, TreasureFieldView } from './TreasureFieldView';

const texts = 'messages:TreasureSearchWindow.';

/** The treasure search: the player digs for flowers with the shovels of won levels. */
export class TreasureSearchWindow extends MissionGameWindow {
  private readonly game: TreasureSearch;
  private chest!: Spine;
  private amount!: LabelTTF;

  constructor(private readonly mission: Mission) {
    super();
    this.game = new TreasureSearch(mission);
  }

  protected override listBundles(): string[] {
    return ['treasuresearch', 'reward_icons'];
  }

  protected override onWindowLoaded(): void {
    const { game } = this;
    const json = '@treasuresearch#json#help_json';
    const help = { name: 'ruleswindow', prefix: `${texts}Help.`, json, bundles: this.listBundles() };
    game.on('open', () => this.showAmount(), this);
    game.on('prize', () => this.showFind(), this);
    game.on('finish', () => this.runAfter(style.closingTime, () => this.closeIfOpen()), this);
    this.showGame(game, {
      name: 'treasuresearchwindow',
      title: `${texts}Title`,
      content: () => this.createContent(),
      button: style.button,
      ...(style.button ? {} : style.frame),
      help: () => quarvel.windows.open(RulesWindow, help),
    });
    playSound('treasure_search_effect');
  }

  // ——— Content ———

  private createContent(): Node {
    const field = new TreasureFieldView(this.game, (place) => this.dig(place));
    field.setScale(forMode(style.fieldScale));
    const info = this.createInfo();
    info.setScale(forMode(style.infoScale));
    const game = new Layout([info, field], {
      direction: forMode([TOP_TO_BOTTOM, HORIZONTAL, HORIZONTAL]),
      margin: style.margin,
    });
    const story = createParagraph(`${texts}text`, FONTS.SEASON_TEXT!, { width: game.width * forMode(style.textWidth) });
    return new Layout([game, story], { direction: TOP_TO_BOTTOM, margin: style.margin });
  }

  /** Creates the box that fills with the finds, and the number of shovels. */
  private createInfo(): Node {
    const { size, chest, prize, shovel, amount } = style.info;
    const info = createBox(size);
    this.chest = new Spine('@treasuresearch#json#chest_json');
    this.chest.setIdle(`idle_${this.mission.result}`);
    const prizeArea = new Node();
    prizeArea.setContentSize2(prize);
    const tool = new Sprite('@treasuresearch#frame#shovel_png');
    this.amount = generateOnlyText('', FONTS.SEASON_AMOUNT!);
    for (const [node, { x, y }] of [
      [this.chest, chest],
      [prizeArea, chest],
      [tool, shovel],
      [this.amount, amount],
    ] as const) {
      node.setAnchorPoint2();
      node.setPosition(x, y);
      info.addChild(node);
    }
    this.showAmount();
    const { above, below } = tooltipStyle.LOCATION;
    quarvel.tooltipManager.create(prizeArea, {
      text: 'messages:TreasureSearch.prizeTooltip',
      rewards: this.game.getReward(),
      position: above,
    });
    quarvel.tooltipManager.create(tool, { text: 'messages:ShovelsTooltip', position: below });
    return info;
  }

  private showAmount(): void {
    this.amount.setString(`x${this.mission.currency}`);
  }

  // ——— The game ———

  private dig({ col, row }: Place): void {
    const { game, mission } = this;
    if (!mission.canPlayMinigame()) this.askForShovels();
    else if (game.hasElement(col, row)) {
      game.open(col, row);
      playSound('treasure_search_open_effect');
    }
  }

  private askForShovels(): void {
    quarvel.windows.open('TellWindow', {
      type: 'notEnoughElements',
      title: `${texts}Currency.Title`,
      text: `${texts}Currency.Text`,
      buttonText: 'messages:Play',
      onPressed: () => closeAndPlay(this, 'TreasurePlayButtonPressed'),
    });
  }

  private showFind(): void {
    const { sound, chest, end } = style.findTime;
    const { result } = this.mission;
    this.runAfter(sound, () => playSound('treasure_search_found_effect'));
    this.runAfter(chest, () => {
      playSound('treasure_search_part_effect');
      this.chest.setAnimationAndIdleAfter(`animation_${result}`, `idle_${result}`);
    });
    this.runAfter(chest + end, () => {
      if (this.game.isFinished()) playSound('treasure_search_prize_effect');
    });
  }
}

const playSound = (name: string) => quarvel.audio.playSound(`@treasuresearch#url#${name}`);
