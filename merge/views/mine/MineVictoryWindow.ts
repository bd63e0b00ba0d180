import { delay, fadeIn, Node, scaleTo, sequence, show } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { onClick } from '../../../framework/ui/pointer';
import { Spine } from '../../../framework/ui/spine/Spine';
import { generateOnlyText } from '../../../framework/ui/text/generateOnlyText';
import { createUnframedStyle } from '../../../framework/ui/window/createUnframedStyle';
import { Window } from '../../../framework/ui/window/Window';
import { RewardsListComponent } from '../../../framework/windows/RewardsListComponent';
import type { Finds } from '../../minigames/mine/MineSweeper';
import { WindowPerson } from '../WindowPerson';
import { mineVictoryWindowStyle as style } from './mineStyles';

/** Shows the finds after all safe rocks were cracked. They have already been paid. */
export class MineVictoryWindow extends Window {
  private readonly person = new WindowPerson(style.person);
  private readonly content = new Node();

  constructor(private readonly finds: Finds) {
    super();
  }

  protected override onWindowLoaded(): void {
    super.onWindowLoaded({
      sound: false,
      name: 'minevictorywindow',
      content: this.createContent(),
      closeButton: false,
      closeByBackButton: true,
      noBackground: true,
      styles: createUnframedStyle(),
    });
    this.addChild(this.person, 1);
    Object.assign(this.content, { adviceTarget: 'leave' });
    onClick(this.content, () => this.close());
  }

  protected override onShow(): void {
    this.person.setScale(-1, 1);
    this.person.changePerson({ json: '@dialogues#json#miner_json', idle: 'dialogue_smile' });
  }

  private createContent(): Node {
    const { size, sign, title: titleStyle, rewards: rewardsStyle, exitText } = style;
    const { content } = this;
    content.setContentSize2(size);
    content.setAnchorPoint(0.5, 0.5);
    const animation = new Spine('@minesweeper#json#victory_json');
    animation.setScale(sign.scale);
    animation.setAnimationAndIdleAfter('emergence', 'idle');
    const { gold = 0, coins = 0, energy = 0 } = this.finds;
    const { iconScale, margin } = rewardsStyle;
    const rewards = new RewardsListComponent(
      { gold, coins, energy },
      { font: FONTS.MINE_TOTAL_TEXT, iconScale, margin, hasEqualColumns: true },
    );
    const title = generateOnlyText('messages:MineVictoryWindow.title', FONTS.MINE_VICTORY_TEXT!);
    title.fitTo(titleStyle.width, titleStyle.height);
    const exit = generateOnlyText('messages:minesweeper.youLoseContinue', FONTS.MINE_TOTAL_TEXT!);
    content.put(animation, { y: sign.dy });
    content.put(rewards, { y: rewardsStyle.dy });
    content.put(title, { y: sign.dy });
    content.put(exit, { y: exitText.dy });
    rewards.setScale(0);
    rewards.runAction(sequence(delay(0.5), scaleTo(0.2, 1)));
    title.visible = false;
    title.setScale(0.8);
    title.runAction(sequence(delay(0.3), show(), scaleTo(0.1, 1.1), scaleTo(0.05, 1)));
    exit.opacity = 0;
    exit.runAction(sequence(delay(0.7), fadeIn(0.3)));
    return content;
  }
}
