import { call, delay, repeatForever, sequence } from '../../engine';
import { Exclamation } from '../../framework/levels/Exclamation';
import { createExclamationView } from '../../framework/levels/effects/views/exclamations/createExclamationView';
import type { GameBase } from '../../framework/levels/game/GameBase';
import { quarvel } from '../../framework/quarvel';
import type { Sheet } from './Sheet';

/** What only some types of games with levels show. Its pictures are the example game's. */
const folders = ['tests/stones/packed/'];

/** The exclamations of all types of games, one below the other. */
export const exclamations: Sheet = {
  folders,
  bundles: ['exclamations'],
  show({ scene }) {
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
