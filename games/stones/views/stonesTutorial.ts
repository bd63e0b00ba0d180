import { MinimalDialogue } from '../../../framework/flow/dialogues/MinimalDialogue';
import type { TutorialSteps } from '../../../framework/levels/Tutorial';
import { runningContent } from '../../../framework/ui/scene/SceneContent';
import type { Stones } from '../Stones';

/** Explains the rules in the first level: each sentence stays until the player's next move. */
export const stonesTutorial: TutorialSteps = {
  list: (next) =>
    ['messages:Stones.tapGroup', 'messages:Stones.clearAll'].map((text) => (game) => {
      const bubble = new MinimalDialogue({ text });
      runningContent()!.addChild(bubble);
      (game as Stones).onMove = bubble.createListener(() => {
        bubble.remove();
        next();
      });
    }),
};
