/*
 * Connects the message model to the scene: a message makes the listener import the view's module,
 * put a new view in the middle of the scene and hand the same message to the model again.
 */
import { noop } from '../../../framework/core/noop';
import type { GameBase } from '../../../framework/levels/game/GameBase';
import { quarvel } from '../../../framework/quarvel';
import type { SceneContent } from '../../../framework/ui/scene/SceneContent';

const Z_ORDER = 20;

/** Shows the messages of `quarvel.exclamation` over the island. Their view loads with the first one. */
export function followExclamations(game: GameBase, scene: SceneContent): void {
  const { exclamation } = quarvel;
  exclamation.setGame(game);
  exclamation.onShowListener = scene.createListener((message, kind) => {
    const load = import('../../../framework/levels/effects/views/exclamations/ExclamationView');
    const add = scene.createListener(({ ExclamationView }: Awaited<typeof load>) => {
      const view = new ExclamationView('game');
      view.setPosition(scene.width / 2, scene.height / 2);
      scene.addChild(view, Z_ORDER);
      exclamation.show(message, kind);
    });
    // A failed import is swallowed: that message is dropped without an unhandled rejection.
    load.then(add, noop);
  });
}
