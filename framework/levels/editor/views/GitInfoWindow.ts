import type { Node } from '../../../../engine';
import { addFonts } from '../../../core/styles/addFonts';
import { Color } from '../../../core/styles/Color';
import { FONTS } from '../../../core/styles/FONTS';
import { Button } from '../../../ui/buttons/Button';
import { TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { Layout } from '../../../ui/layout/Layout';
import { ScrollView } from '../../../ui/scroll/ScrollView';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';
import { Window } from '../../../ui/window/Window';
import type { GitAction, GitStatus } from '../GitButtons';

const color = new Color(89, 144, 221);
addFonts({ GIT_INFO_TEXT: { size: 25, color }, GIT_INFO_TITLE_TEXT: { size: 35, color } });

const WIDTH = 450;
const MAX_HEIGHT = 500;
const MARGIN = 20;
const LINE_BUTTON = { width: 100, height: 44 };
const BUTTON = { width: 150, height: 70 };

interface GitInfoOptions {
  status: GitStatus;
  action: GitAction;
  /** Gets the chosen file, or nothing for all. */
  callback: (file?: string) => void;
}

/** Lists the changed files before they are pushed or reverted: all together, or a single one. */
export class GitInfoWindow extends Window {
  constructor(private readonly options: GitInfoOptions) {
    super();
  }

  protected override onWindowLoaded(): void {
    const { action } = this.options;
    super.onWindowLoaded({
      name: 'GitInfoWindow',
      title: {
        text: `${action === 'push' ? 'Push' : 'Revert'} local changes?`,
        font: FONTS.GIT_INFO_TITLE_TEXT!,
      },
      content: this.createList(),
      buttons: [
        this.createButton(`${action} all`, BUTTON),
        new Button({ ...BUTTON, ...Button.Images.button_blue, text: 'cancel', onClicked: () => this.close() }),
      ],
    });
  }

  private createList(): ScrollView {
    const list = new Layout(this.listEntries(), { direction: TOP_TO_BOTTOM, margin: MARGIN });
    const view = new ScrollView(list);
    view.setContentSize(WIDTH, Math.min(MAX_HEIGHT, list.height));
    view.scrollToDefault();
    return view;
  }

  private listEntries(): Node[] {
    const { status } = this.options;
    const title = (text: string) => generateOnlyText(text, FONTS.GIT_INFO_TEXT!);
    if (status === 'need push') return [title('Push already commited changes!')];
    const group = (heading: string, files: readonly string[]) =>
      files.length > 0 ? [title(heading), ...files.map((file) => this.createLine(file))] : [];
    return [...group('New files:', status.newFiles), ...group('Changed files:', status.changedFiles)];
  }

  private createLine(file: string): Node {
    const name = generateOnlyText(file, FONTS.GIT_INFO_TEXT!);
    const width = WIDTH - LINE_BUTTON.width - MARGIN;
    name.fitTo(width);
    const button = this.createButton(this.options.action, LINE_BUTTON, file);
    return new Layout([name, button], { margin: MARGIN + width - name.width });
  }

  private createButton(text: string, size: typeof BUTTON, file?: string): Button {
    const onClicked = () => {
      this.options.callback(file);
      this.close();
    };
    return new Button({ ...size, ...Button.Images.button_green, text, onClicked });
  }
}
