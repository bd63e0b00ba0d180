import type { Node } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import { Button, type ButtonSettings } from '../../../ui/buttons/Button';
import { TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { Layout } from '../../../ui/layout/Layout';
import { ScrollView } from '../../../ui/scroll/ScrollView';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';
import { Window } from '../../../ui/window/Window';
import type { GitAction, GitStatus } from '../GitButtons';

const WIDTH = 640;
const MAX_HEIGHT = 500;
const MARGIN = 20;
const PADDING = { x: 30, top: 40 };
const LINE_BUTTON = { width: 150, height: 64 };
const BUTTON = { width: 260, height: 100 };

interface GitInfoOptions {
  status: GitStatus;
  action: GitAction;
  /** Gets the chosen file, or nothing for all. */
  callback: (file?: string) => void;
}

/** Lists the changed files before they are pushed or reverted: all together, or a single one. */
export class GitInfoWindow extends Window {
  override readonly editorWindow = true;

  constructor(private readonly options: GitInfoOptions) {
    super();
  }

  protected override onWindowLoaded(): void {
    const { action } = this.options;
    super.onWindowLoaded({
      sound: false,
      name: 'GitInfoWindow',
      title: `${action === 'push' ? 'Push' : 'Revert'} local changes?`,
      content: new Layout([this.createList()], { padding: PADDING }),
      buttons: [
        this.createButton(`${action} all`, { ...BUTTON, ...Button.Images.button_green }),
        new Button({ ...BUTTON, ...Button.Images.button_blue, text: 'cancel', onClicked: () => this.close() }),
      ],
    });
  }

  private createList(): ScrollView {
    const list = new Layout(this.listEntries(), { direction: TOP_TO_BOTTOM, margin: MARGIN });
    const view = new ScrollView(list, { direction: ScrollView.DIR_VERTICAL });
    view.setContentSize(WIDTH, Math.min(MAX_HEIGHT, list.height));
    view.scrollToDefault();
    return view;
  }

  private listEntries(): Node[] {
    const { status } = this.options;
    const title = (text: string) => {
      const label = generateOnlyText(text, FONTS.WINDOW_SMALL_TEXT!);
      label.fitTo(WIDTH);
      return label;
    };
    if (status === 'need push') return [title('Push already commited changes!')];
    const group = (heading: string, files: readonly string[]) =>
      files.length > 0 ? [title(heading), ...files.map((file) => this.createLine(file))] : [];
    return [...group('New files:', status.newFiles), ...group('Changed files:', status.changedFiles)];
  }

  private createLine(file: string): Node {
    const name = generateOnlyText(file, FONTS.WINDOW_SMALL_TEXT!);
    const width = WIDTH - LINE_BUTTON.width - MARGIN;
    name.fitTo(width);
    const look = { ...LINE_BUTTON, ...Button.Images.small_button_green, font: FONTS.BUTTON_SMALL_TEXT };
    const button = this.createButton(this.options.action, look, file);
    return new Layout([name, button], { margin: WIDTH - button.width - name.width });
  }

  private createButton(text: string, look: ButtonSettings, file?: string): Button {
    const onClicked = () => {
      this.options.callback(file);
      this.close();
    };
    return new Button({ ...look, text, onClicked });
  }
}
