import { Node, type Placement, Sprite } from '../../../../engine';
import { styleTable } from '../../../core/styles/styles';
import { bundles } from '../../../resources/bundles';
import { Button } from '../../../ui/buttons/Button';
import { Layout } from '../../../ui/layout/Layout';
import { createSpinner } from '../../../ui/window/createSpinner';
import { GitButtons } from '../GitButtons';

const { CAN_PUSH, NEED_PUSH, RUNNING_COMMAND, PUSH_ERROR, REVERT_ERROR, STATUS_ERROR } = GitButtons;

export const gitButtonsViewStyle = styleTable('GitButtonsView', {
  button: { width: 60, height: 60 },
  margin: 10,
  position: { x: { align: 'left', dx: 10 }, y: { align: 'top', dy: -70 } } as Placement,
});

const WHITE = 0xffffff;
const RED = 0xff0000;

/** The two buttons of the level editor that push and revert the changes of a folder. */
export class GitButtonsView extends Node {
  private readonly pushButton: Button;
  private readonly revertButton: Button;
  private spinner?: Node;

  constructor(private readonly gitButtons: GitButtons) {
    super();
    const { button, margin, position } = gitButtonsViewStyle;
    const create = (text: string, onClicked: () => void) => {
      const icon = `${text}_icon`;
      const hasIcon = bundles.dev_resources?.frames[icon];
      const content = hasIcon ? new Sprite(`@dev_resources#frame#${icon}`) : undefined;
      return new Button({ ...button, ...Button.Images.button_blue, text, content, fitTo: !content, onClicked });
    };
    this.pushButton = create('push', () => gitButtons.push());
    this.revertButton = create('revert', () => gitButtons.revert());
    const row = new Layout([this.pushButton, this.revertButton], { margin });
    this.setContentSize(row.width, row.height);
    row.setPosition(row.width / 2, row.height / 2);
    this.addChild(row);
    this.setPositionRound(position);
    gitButtons.on('statusChanged', () => this.draw(), this);
    gitButtons.checkStatus();
    this.draw();
  }

  private draw(): void {
    const { status } = this.gitButtons;
    const isRunning = status === RUNNING_COMMAND;
    this.spinner?.removeFromParent();
    this.spinner = undefined;
    show(this.pushButton, {
      isEnabled: [NEED_PUSH, CAN_PUSH].includes(status),
      hasFailed: [PUSH_ERROR, REVERT_ERROR, STATUS_ERROR].includes(status),
    });
    show(this.revertButton, {
      isEnabled: [CAN_PUSH, PUSH_ERROR].includes(status),
      hasFailed: [REVERT_ERROR, STATUS_ERROR].includes(status),
    });
    for (const button of [this.pushButton, this.revertButton]) button.visible = !isRunning;
    if (!isRunning) return;
    this.spinner = createSpinner();
    this.put(this.spinner);
  }
}

function show(button: Button, { isEnabled, hasFailed }: { isEnabled: boolean; hasFailed: boolean }): void {
  if (isEnabled) button.enable();
  else button.disable();
  button.color = hasFailed ? RED : WHITE;
}
