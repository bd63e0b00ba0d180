import { dialogueViewStyle } from '../../framework/flow/dialogues/dialogueStyle';
import { MinimalDialogue } from '../../framework/flow/dialogues/MinimalDialogue';
import { FingerView } from '../../framework/flow/forces/FingerView';
import { showStory } from '../../merge/views/quests/showStory';
import type { Sheet } from './Sheet';

const arabic =
  'هذا هو مكاني المفضل في المملكة كلها! لا أستطيع الانتظار حتى أنفق كل عملاتي المعدنية على هذه المحاصيل اللذيذة، ' +
  'قبل أن يعرف التنين بذلك ويأتي إلينا من وراء الغيوم البعيدة.';
const german =
  'Dies ist mein Lieblingsort im ganzen Königreich! Ich kann es kaum erwarten, alle meine Münzen für diese köstlichen ' +
  'Früchte auszugeben, bevor die Schatzkammerverwaltung davon erfährt.';

/** A dialogue with a line of each speaker. A tap shows the next line. */
export const story: Sheet = {
  bundles: ['game'],
  show() {
    const names = Object.keys(dialogueViewStyle.persons).filter(
      (name) => name !== 'default' && !name.endsWith('_right'),
    );
    const lines = names.flatMap((person, index) => {
      const person2 = `${names[(index + 1) % names.length]}_right`;
      return [
        { text: german, person, person2 },
        { text: arabic, person: person2, person2: person },
      ];
    });
    showStory(lines, () => {});
  },
};

export const bubbles: Sheet = {
  bundles: ['game', 'dialogues_minimal'],
  show({ scene }) {
    const { elf, troll } = dialogueViewStyle.persons;
    scene.addChild(new MinimalDialogue({ text: german, person: elf, forcePosition: 'top' }));
    scene.addChild(new MinimalDialogue({ text: 'Nobody says this.', person: false, forcePosition: 'center' }));
    scene.addChild(new MinimalDialogue({ text: arabic, person: troll }));
    const finger = new FingerView();
    finger.setPosition(scene.width / 2, scene.height / 2 - 80);
    scene.addChild(finger);
    finger.standardLoop();
  },
};
