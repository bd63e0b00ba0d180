import { forMode, type Node, Sprite } from '../../../../engine';
import { Random } from '../../../core/Random';
import { FONTS } from '../../../core/styles/FONTS';
import { CountDown } from '../../../core/time/CountDown';
import type { Mission } from '../../../missions/Mission';
import { quarvel } from '../../../quarvel';
import { UseGoldButton } from '../../../store/views/UseGoldButton';
import { Button } from '../../../ui/buttons/Button';
import { bounce } from '../../../ui/effects/bounce';
import { TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { fitToBox } from '../../../ui/layout/fitToBox';
import { Layout } from '../../../ui/layout/Layout';
import { FixedWidthScene } from '../../../ui/scene/FixedWidthScene';
import type { BackgroundStyle, MusicStyle } from '../../../ui/scene/sceneStyle';
import { generateTTFText } from '../../../ui/text/generateTTFText';
import { CountDownView } from '../../../ui/widgets/CountDownView';
import { SlotMachine } from '../SlotMachine';
import type { SlotMachineMissionLogic } from '../SlotMachineMissionLogic';
import { slotMachineForce } from '../slotMachinePlacements';
import { SlotMachineView } from './SlotMachineView';
import { SpinButton } from './SpinButton';
import { slotMachineStyle, slotMachineSceneStyle as style } from './slotMachineStyles';

const createTicket = () => new Sprite('@slot_machine#frame#ticket');

/** The slot machine with the player's tickets and an offer of more. */
export class SlotMachineScene extends FixedWidthScene {
  private readonly machine: SlotMachine;
  private readonly cabinet: SlotMachineView;
  private isSpinning = false;
  private readonly tickets = generateTTFText('x0', FONTS.SLOT_MACHINE_TEXT!);
  private readonly ticketsPlace = new Layout([createTicket(), this.tickets], { direction: TOP_TO_BOTTOM });
  private readonly offer: Node;
  private readonly buy = new UseGoldButton({
    price: SlotMachine.TICKET_PRICE,
    filter: () => this.machine.isOpen(),
    onClicked: () => this.machine.earnTickets(SlotMachine.TICKET_BUY_AMOUNT),
    eventName: 'slot_machine_tickets_ruby',
  });
  private readonly button: SpinButton;
  /** Time left for buying tickets. */
  private readonly clock: Node;
  private readonly help = new Button({
    button_png: '@slot_machine#frame#help',
    button_on_png: '@slot_machine#frame#help',
    onClicked: () => {
      const { metha } = quarvel;
      const action = metha.showWindow('SlotMachineRulesWindow');
      metha.display({ focus: 'SlotMachineRulesWindow', action });
    },
  });

  constructor(mission: Mission) {
    super('slotmachine');
    Random.randomSeed();
    this.machine = (mission.logic as SlotMachineMissionLogic).slotMachine;
    this.cabinet = new SlotMachineView(this.machine);
    this.button = new SpinButton(this.machine, () => this.spin());
    this.button.setPosition(this.cabinet.width / 2, slotMachineStyle.button.y);
    this.cabinet.addChild(this.button, 1);
    const amount = generateTTFText(`x${SlotMachine.TICKET_BUY_AMOUNT}`, FONTS.SLOT_MACHINE_TEXT!);
    this.clock = new CountDownView(new CountDown(this.machine.getTimeLeft()), { font: FONTS.SLOT_MACHINE_CLOCK! });
    const parts = [this.clock, new Layout([createTicket(), amount]), this.buy];
    this.offer = new Layout(parts, { direction: TOP_TO_BOTTOM });
    for (const node of [this.cabinet, this.ticketsPlace, this.offer, this.help]) this.scene.addChild(node);
    this.placeParts();
    this.showTickets();
    this.machine.onUpdateTickets = this.createListener(() => this.updateTickets());
    this.machine.onShowForce = this.createListener(() => this.showForce());
    quarvel.playSession.set('slot_machine_dau', true);
  }

  protected override getBackgroundStyles(): BackgroundStyle {
    return { background: '@slot_machine#url#background' };
  }

  protected override getAudioStyles(): MusicStyle {
    return { res: '@slot_machine#url#music', delay: 1 };
  }

  /** Pays and shows the prize of a spin that was interrupted by closing the page. */
  protected override displayIntro(done: () => void): void {
    const reward = this.machine.getPrize();
    this.machine.payPrize();
    if (reward) quarvel.metha.showWindow('RewardWindow', { reward, isPaid: true })(done);
    else done();
  }

  protected override placeParts(): void {
    const { width, height } = this.scene;
    const { machine, corner, help } = style;
    const offset = this.getBandHeight();
    fitToBox(this.cabinet, {
      width: width - machine.sideRoom,
      height: forMode(machine.heights),
      maxScale: Number.POSITIVE_INFINITY,
    });
    this.cabinet.setPosition(width / 2, height / 2 + forMode(machine.dy));
    this.ticketsPlace.setPosition(corner.x, corner.y - offset);
    this.offer.setPosition(width - corner.x, corner.y - offset + this.clock.height / 2);
    this.help.setPosition(help.x, height - help.y);
  }

  /** Ignores taps while the reels turn, so that impatient players don't spend further tickets. */
  private spin(): void {
    const { metha, forces } = quarvel;
    if (this.isSpinning) return;
    this.isSpinning = true;
    forces.closeRunningForce();
    const action = (next: () => void) => {
      const end = () => {
        this.isSpinning = false;
        next();
      };
      const spin = this.machine.spin();
      if (spin) this.cabinet.showSpin(spin, end);
      else end();
    };
    metha.displayWhenFreeFocus({ focus: 'SlotMachine', control: 'MenuBarGoldItem', action });
  }

  private showForce(): void {
    const { metha, forces } = quarvel;
    // The hand is as large as the button.
    const point = () => forces.create(this.button, slotMachineForce, { scale: 1.5 });
    metha.display({ focus: 'SlotMachineForce', action: forces.createStep(slotMachineForce, point) });
  }

  private updateTickets(): void {
    this.tickets.stopAllActions();
    this.tickets.setScale(1);
    bounce(this.tickets, { scale: 1.2, seconds: 0.2 });
    this.showTickets();
  }

  private showTickets(): void {
    const { machine, button, buy } = this;
    this.tickets.setString(`x${machine.getTickets()}`);
    if (!machine.isOpen()) buy.disable();
    button.refresh();
    this.clock.visible = machine.isOpen();
  }
}
