import { Dialogue } from '../../../framework/flow/dialogues/Dialogue';
import { DialogueView } from '../../../framework/flow/dialogues/DialogueView';
import { dialogueViewStyle } from '../../../framework/flow/dialogues/dialogueStyle';
import { quarvel } from '../../../framework/quarvel';
import type { DialogueLine } from '../../progression/quests/QuestRow';

/** Shows a quest's dialogue. Each tap continues; the last one ends it. */
export function showStory(lines: readonly DialogueLine[], done: () => void): void {
  const { persons } = dialogueViewStyle;
  const stages = lines.map(({ text, person = '', person2 = '' }) => ({
    text,
    person: persons[person],
    person2: persons[person2],
  }));
  const dialogue = new Dialogue(stages, { showUp: true, autoScroll: false });
  dialogue.on('screenClicked', () => {
    if (!dialogue.typing && dialogue.isLastStage) dialogue.close();
  });
  dialogue.on('afterClose', done);
  quarvel.windows.open(DialogueView, dialogue, { overlay: true, screenClicked: true, button: { noButton: true } });
  dialogue.run();
}
