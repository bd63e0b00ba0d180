import { call, delay, forMode, isUprightScreen, type Node, Sprite, sequence, timed } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import { CountDown } from '../../../core/time/CountDown';
import { missionTypes } from '../../../data/missionTypes';
import { quarvel } from '../../../quarvel';
import { UseGoldButton } from '../../../store/views/UseGoldButton';
import { bounce } from '../../../ui/effects/bounce';
import { HORIZONTAL, TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { Layout, type LayoutOptions } from '../../../ui/layout/Layout';
import { getSceneSize } from '../../../ui/scene/getSceneSize';
import { createPlate } from '../../../ui/sprites/createPlate';
import { createParagraph } from '../../../ui/text/createParagraph';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';
import { CountDownView } from '../../../ui/widgets/CountDownView';
import { Window } from '../../../ui/window/Window';
import { addForeground } from '../../../ui/window/windowFrame';
import { createTicket } from '../../../windows/createTicket';
import { BattlePass, type PassPosition } from '../../BattlePass';
import type { BattlePassMissionLogic } from '../../BattlePassMissionLogic';
import type { Mission } from '../../Mission';
import { BattlePassDescription } from './BattlePassDescription';
import { BattlePassProgress } from './BattlePassProgress';
import { battlePassTrackStyle, battlePassWindowStyle as style } from './battlePassStyles';

/** The battle pass: animates newly earned stars and lets the player claim rewards. */
export class BattlePassWindow extends Window {
  private readonly logic: BattlePassMissionLogic;
  private readonly pass: BattlePass;
  private track!: BattlePassProgress;
  private counter?: ReturnType<typeof generateOnlyText>;
  private ticketPanel!: Node;
  private ticketButton?: Node;
  private description!: BattlePassDescription;
  /** True for a window with a title and the usual help button. */
  private readonly hasHelp = quarvel.config.type === 'match3';

  constructor(private readonly mission: Mission) {
    super();
    this.logic = mission.logic as BattlePassMissionLogic;
    this.pass = this.logic.battlePass;
  }

  protected override listBundles(): string[] {
    return ['battle_pass'];
  }

  protected override onWindowLoaded(): void {
    const name = 'battlepasswindow';
    const content = () => this.createContent();
    if (this.hasHelp)
      super.onWindowLoaded({
        sound: false,
        name,
        content,
        title: 'messages:BattlePassWindow.title',
        help: () => this.openRules(),
        ...style.titled,
      });
    else super.onWindowLoaded({ name, content, extraHeight: style.extraHeight });
    quarvel.metha.showControlsWhileFocused(['MenuBarGoldItem', 'MenuBarLivesItem']);
  }

  /** Turning the device rebuilds the track; the new one continues with the stars not animated yet. */
  protected override onChangeSceneSize(): void {
    const { track } = this;
    super.onChangeSceneSize();
    if (this.track === track) return;
    if (quarvel.windows.currentWindow() === this) this.onShow();
    else this.track.updateIcons();
  }

  private createContent(): Node {
    const { margin } = style;
    const { panel } = forMode(style.tickets);
    const scale = forMode(style.trackScale);
    const isUpright = isUprightScreen();
    const { least, most, sideRoom } = style.width;
    const width = isUpright ? panel.width : Math.min(most, Math.max(least, getSceneSize().width - sideRoom));
    this.track = new BattlePassProgress(this.pass, (isUpright ? width : width - panel.width - margin) / scale);
    this.track.setScale(scale);
    if (this.hasHelp && style.trackFrame) this.frameTrack(style.trackFrame);
    this.fillSlots();
    const [golden, free] = this.createTickets();
    const between = battlePassTrackStyle.height - 2 * battlePassTrackStyle.row;
    const column: LayoutOptions = { direction: TOP_TO_BOTTOM, margin };
    const ladder = isUpright
      ? new Layout([golden, this.track, free], column)
      : new Layout([new Layout([golden, free], { ...column, margin: between }), this.track], { margin });
    const onHelp = this.hasHelp ? undefined : () => this.openRules();
    this.description = new BattlePassDescription(this.pass, { width, onHelp });
    return new Layout([this.createTop(), ladder, this.description], column);
  }

  /** The frame stands around the track, whose outer prizes would touch it otherwise. */
  private frameTrack(image: string): void {
    const { track } = this;
    const frame = addForeground(track, image);
    frame.setPosition(-style.frameBorder, -style.frameBorder);
    frame.setContentSize(track.width + 2 * style.frameBorder, track.height + 2 * style.frameBorder);
  }

  /** Called again after each window above has closed. */
  protected override onShow(): void {
    const { pass, track } = this;
    this.logic.onDisplayWindow();
    track.hideFinger();
    track.updateIcons();
    const waiting = pass.isAllProgressShown() ? pass.getFirstShownReward() : undefined;
    track.scrollToLevel((waiting ?? pass.shownProgress).level, () => pass.showProgress());
    this.renewTicketButton();
    this.description.refresh();
  }

  private fillSlots(): void {
    const { pass, track } = this;
    pass.onAnimateProgress = track.createListener((from, to, done) => {
      this.countTo(from, to);
      track.animateProgressChange(to, done);
    });
    pass.onCompleteLevel = track.createListener((level, index, done) => {
      this.beginCounting(index + 1);
      track.animateProgressStep(level, index, done);
    });
    pass.onShowFinger = track.createListener(() => track.showFinger());
  }

  // ——— Header: timer and stars ———

  private createTop(): Node {
    // An upright screen has no room for both in a row.
    const direction = forMode([TOP_TO_BOTTOM, HORIZONTAL, HORIZONTAL] as const);
    const margin = direction === HORIZONTAL ? style.top.margin : style.top.iconMargin;
    return new Layout([this.createTimer(), this.createCounter()], { direction, margin });
  }

  private createTimer(): Node {
    const timeLeft = this.mission.getTimeLeft();
    if (timeLeft <= 0) return write('finished');
    const background = createPlate('@battle_pass#frame#description_background', style.timer);
    const countDown = new CountDown(timeLeft, { onFinish: () => this.closeIfOpen() });
    const clock = new CountDownView(countDown, { font: FONTS.BATTLEPASS_TIMER_TEXT!, background_content: background });
    clock.fitTo(style.timer.width - 2 * style.timer.padding);
    // On upright screens, the help button stands at the row's left end.
    const left = this.hasHelp && isUprightScreen() ? style.top.helpRoom : 0;
    return new Layout([write('timer'), new Sprite('@battle_pass#frame#clock'), clock], {
      margin: style.top.iconMargin,
      padding: { left },
    });
  }

  /** Returns nothing after the season, when no further reward can be reached. */
  private createCounter(): Node | undefined {
    const { pass, mission } = this;
    if (pass.isAllTasksCompleted() && pass.isAllProgressShown()) return write('completed');
    if (!mission.isRunning() && pass.isAllProgressShown()) return undefined;
    const image = mission.type === missionTypes.TYPE_PURCHASE_BATTLEPASS ? 'coin' : 'star';
    const { level, progress } = pass.shownProgress;
    const goal = pass.levels[level]?.goal;
    // Reserve the width of the longest text that the star animation will show.
    const highest = Math.max(...pass.levels.slice(level, pass.progress.level + 1).map(({ goal }) => goal));
    this.counter = generateOnlyText(`${highest} / ${highest}`, FONTS.BATTLEPASS_PROGRESS_TEXT!);
    const parts = [write('progress'), new Sprite(`@battle_pass#frame#${image}`), this.counter];
    const row = new Layout(parts, { margin: style.top.iconMargin });
    this.counter.setText(`${progress} / ${goal}`);
    return row;
  }

  private countTo(from: PassPosition, to: PassPosition): void {
    const goal = this.pass.levels[from.level]?.goal;
    const write = (fraction: number) =>
      this.counter?.setText(`${Math.round(from.progress + fraction * (to.progress - from.progress))} / ${goal}`);
    this.counter?.runAction(timed(style.countTime, write));
  }

  private beginCounting(level: number): void {
    const goal = this.mission.isRunning() ? this.pass.levels[level]?.goal : undefined;
    // After the last level and after the season there is no next goal: keep the text.
    const next = call(() => goal && this.counter?.setText(`0 / ${goal}`));
    if (!this.counter) return;
    bounce(this.counter, { scale: 1.2, seconds: 0.2 });
    this.counter.runAction(sequence(delay(0.4), next));
  }

  // ——— Side panel: tickets ———

  private createTickets(): [golden: Node, free: Node] {
    this.ticketPanel = this.createTicketPanel('golden', 'ticket.hint');
    this.renewTicketButton();
    return [this.ticketPanel, this.createTicketPanel('free', 'ticket.freeHint')];
  }

  private createTicketPanel(kind: 'golden' | 'free', hint: string): Node {
    const { panel: size, scale, text: textStyle, ticket: place } = forMode(style.tickets);
    const panel = createPlate(`@battle_pass#frame#ticket_panel_${kind}`, size);
    const text = createParagraph(`messages:BattlePassWindow.${hint}`, FONTS.BATTLEPASS_DESCRIPTION_TEXT!, textStyle);
    text.setPositionRound(textStyle);
    const ticket = createTicket(this.mission.type, kind === 'golden' ? 'animation' : 'animation2');
    ticket.setScale(scale);
    ticket.setPositionRound(place);
    panel.addChild(text);
    panel.addChild(ticket);
    return panel;
  }

  /** The ticket may have been bought in another window. */
  private renewTicketButton(): void {
    const { ticketPanel: panel } = this;
    this.ticketButton?.removeFromParent();
    this.ticketButton = this.pass.hasPremium() ? new Sprite('@battle_pass#frame#checkmark') : this.createTicketButton();
    this.ticketButton.setPositionRound(forMode(style.tickets).button);
    panel.addChild(this.ticketButton);
  }

  private createTicketButton(): Node {
    const { pass, mission } = this;
    return new UseGoldButton(
      {
        price: BattlePass.PRICE,
        eventName: 'battle_pass_ruby',
        disabled: pass.listTicketLevels().length === 0,
        onClicked: () => {
          pass.setPremium();
          quarvel.windows.open('RewardWindow', { reward: { battlePass: { type: mission.type } } });
        },
      },
      style.ticketButton,
    );
  }

  private openRules(): void {
    const { rulesWindow } = this.mission.entry;
    if (rulesWindow) quarvel.windows.open(rulesWindow);
  }
}

function write(key: string, width = style.top.textWidth): Node {
  const text = generateOnlyText(`messages:BattlePassWindow.${key}`, FONTS.BATTLEPASS_DESCRIPTION_TEXT!);
  text.fitTo(width);
  return text;
}
