import { delay, fadeIn, fadeOut, hide, Node, removeSelf, scaleTo, sequence, spawn } from '../../../../../engine';
import { TOP_TO_BOTTOM } from '../../../../ui/layout/arrangeWithMargins';
import { Layout } from '../../../../ui/layout/Layout';
import { getSceneSize } from '../../../../ui/scene/getSceneSize';
import { generateOnlyText } from '../../../../ui/text/generateOnlyText';
import { getLocalizedText } from '../../../../ui/text/getLocalizedText';
import { splitLineToBlocks, splitTextToLines } from '../../splitExclamation';
import { ExclamationView } from './ExclamationView';
import { exclamationFonts } from './exclamationStyle';

const SHOWN_SECONDS = 1.4;

/** Exclamations of word, card and picture games: the letters pop up from the middle outwards. */
export class WordsExclamationView extends ExclamationView {
  protected override showMessage(message: string): void {
    this.visible = true;
    this.stopAllActions();
    this.runAction(sequence(delay(SHOWN_SECONDS), hide()));
    this.runEffects({ animation: 'animation' });
    this.createMessage(message);
  }

  private createMessage(message: string): void {
    const lines = splitTextToLines(getLocalizedText(message)).map(createLine);
    const text = new Layout(lines, { direction: TOP_TO_BOTTOM, margin: lines.at(-1)!.height / 10 });
    const { width } = getSceneSize();
    const fit = text.width > width ? width / (1.2 * text.width) : 1;
    this.addToMiddle(text);
    text.opacity = 0;
    text.setScale(0);
    text.runAction(
      spawn(
        fadeIn(0.25),
        sequence(scaleTo(0.2, 1.4 * fit), scaleTo(0.2, 0.8 * fit), scaleTo(1, fit)),
        sequence(delay(1.2), fadeOut(0.2), removeSelf()),
      ),
    );
  }
}

function createLine(line: string): Node {
  const blocks = splitLineToBlocks(line);
  return new Layout(
    blocks.map((block, index) => createBlock(block, Math.abs(index - blocks.length / 2) / blocks.length)),
  );
}

/** Creates some letters. The further they are from the middle of their line, the later and the smaller they are. */
function createBlock(text: string, distance: number): Node {
  const label = generateOnlyText(text, exclamationFonts.congratulation);
  const scale = 1 - 0.2 * distance;
  const box = new Node();
  box.setContentSize(label.width * scale, label.height * scale);
  box.setAnchorPoint(0.5, 0.5);
  label.setAnchorPoint(0.5, 0.5);
  label.setScale(0);
  label.runAction(sequence(scaleTo(0.2 + 0.6 * distance, 1.36), scaleTo(0.13, scale)));
  box.put(label);
  return box;
}
