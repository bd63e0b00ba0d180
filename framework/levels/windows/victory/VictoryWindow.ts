import { call, delay, Node, sequence } from '../../../../engine';
import { extendStyles } from '../../../core/styles/extendStyles';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { quarvel } from '../../../quarvel';
import { TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { Layout } from '../../../ui/layout/Layout';
import { Spine } from '../../../ui/spine/Spine';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';
import { Window } from '../../../ui/window/Window';
import { windowStyle } from '../../../ui/window/windowStyle';
import type { Level } from '../../episodes/Level';
import type { GameBase } from '../../game/GameBase';
import type { Boatswain } from '../../play/Boatswain';
import { listShownKinds, RewardsBlock } from './RewardsBlock';
import { VictoryWindowButton } from './VictoryWindowButton';

export const victoryWindowStyle = styleTable('VictoryWindow', {
  /** `bottom` leaves space for the buttons. */
  content: { margin: 20, padding: { x: 20, bottom: 120 } },
  title: {
    width: 560,
    height: 270,
    json: '@victorywindow#json#victory_json',
    open: 'open',
    idle: 'idle',
    text: { message: 'messages:VICTORY', y: 62 },
  },
  noRewards: { width: 520 },
  sound: { link: '@victorywindow#url#win_effect', delay: 0 },
  /** Overrides of the window's frame. */
  frame: {},
});

interface VictoryOptions {
  level: Level;
  game: GameBase;
  boatswain: Boatswain;
}

/** Closes a won level: shows its rewards, which have been paid, and offers to enlarge them. */
export class VictoryWindow extends Window {
  constructor(private readonly options: VictoryOptions) {
    super();
  }

  protected override listBundles(): string[] {
    return ['victorywindow'];
  }

  protected override onWindowLoaded(): void {
    const { level, boatswain } = this.options;
    const { frame, sound } = victoryWindowStyle;
    super.onWindowLoaded({
      name: 'victorywindow',
      content: this.createContent(),
      styles: extendStyles(windowStyle, frame),
      buttons: [new VictoryWindowButton({ level, boatswain, onPressed: () => this.close() })],
    });
    this.runAction(
      sequence(
        delay(sound.delay),
        call(() => quarvel.audio.playSound(sound.link)),
      ),
    );
  }

  protected override onShow(): void {
    this.buttons?.onShow();
  }

  private createContent(): Layout {
    const { game } = this.options;
    const kinds = listShownKinds(game);
    const rewards = kinds.length > 0 ? new RewardsBlock(game, kinds) : createOutlook();
    return new Layout([createAnimatedTitle(), rewards], { direction: TOP_TO_BOTTOM, ...victoryWindowStyle.content });
  }
}

function createAnimatedTitle(): Node {
  const { width, height, json, open, idle, text } = victoryWindowStyle.title;
  const box = new Node();
  box.setContentSize2(width, height);
  box.setAnchorPoint2();
  const figure = new Spine(json);
  figure.setAnimationAndIdleAfter(open, idle);
  figure.setPosition(width / 2, height / 2);
  box.addChild(figure);
  const label = generateOnlyText(text.message, FONTS.VICTORY_TEXT!);
  label.setPosition(width / 2, text.y);
  box.addChild(label);
  return box;
}

/** Fills the place of the rewards after a level without any. */
function createOutlook(): Node {
  const text = generateOnlyText(
    'messages:VictoryWindow.rewardsAhead',
    FONTS.VICTORY_NO_REWARDS_TEXT ?? FONTS.WINDOW_TEXT!,
  );
  text.setDimensions(victoryWindowStyle.noRewards.width);
  text.setHorizontalAlignment('center');
  return text;
}
