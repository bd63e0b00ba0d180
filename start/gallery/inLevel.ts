import { call, delay, repeatForever, Sprite, sequence } from '../../engine';
import { Exclamation } from '../../framework/levels/Exclamation';
import { Combo } from '../../framework/levels/effects/Combo';
import { Actor } from '../../framework/levels/effects/views/Actor';
import { comboBarStyle } from '../../framework/levels/effects/views/ComboBarView';
import { ComboView } from '../../framework/levels/effects/views/ComboView';
import { createExclamationView } from '../../framework/levels/effects/views/exclamations/createExclamationView';
import type { GameBase } from '../../framework/levels/game/GameBase';
import { quarvel } from '../../framework/quarvel';
import type { Sheet } from './Sheet';

const folders = ['tests/stones/packed/'];

/** The exclamations of all types of games, one below the other, and a character that attacks at the last one. */
export const exclamations: Sheet = {
  folders,
  bundles: ['exclamations', 'actor'],
  show({ scene }) {
    const actor = new Actor({
      size: { width: 300, height: 470 },
      position: { x: { align: 'left', dx: 20 }, y: { align: 'bottom', dy: 20 } },
      spine: '@actor#json#actor_json',
    });
    scene.addChild(actor);
    Object.assign(scene.parent!, { actor });
    const kinds = [
      { name: 'gumdrift', message: 'Fantastic!' },
      { name: 'candlewick', message: 'ohyeah' },
      { name: 'spellbrook', type: 'board', message: 'messages:message.Shuffle' },
      { name: 'mistharbor', message: 'Well done!' },
    ];
    for (const [row, { message, ...settings }] of kinds.entries()) {
      const exclamation = new Exclamation();
      const select = () => {
        Object.assign(quarvel.config, { type: 'match3' }, settings);
        quarvel.exclamation = exclamation;
      };
      select();
      exclamation.setGame({ onChangeOutcomeListeners: {} } as GameBase);
      const view = createExclamationView();
      view.setPosition(scene.width / 2, scene.height * (0.85 - row * 0.23));
      scene.addChild(view);
      const show = () => {
        select();
        exclamation.show(message);
      };
      show();
      view.runAction(repeatForever(sequence(delay(2.5), call(show))));
    }
  },
};

/** The combo bar of card games while it fills, and the card that it pays. */
export const comboBar: Sheet = {
  folders,
  bundles: ['combo_background', 'reward_icons'],
  show({ scene }) {
    quarvel.config.type = 'solitaire';
    comboBarStyle.progressImages.ruby = '@reward_icons#frame#gold_small_png';
    const combo = new Combo();
    ComboView.addTo(scene, combo);
    const raise = () => combo.raise('ruby');
    const win = () => combo.trigger('reward', new Sprite('@combo_background#frame#combo_goal_1'));
    scene.runAction(sequence(...[1, 2, 3, 4].flatMap(() => [delay(0.6), call(raise)]), delay(2), call(win)));
  },
};
