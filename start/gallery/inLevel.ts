import { call, delay, repeatForever, Sprite, sequence } from '../../engine';
import { animateAppear } from '../../framework/levels/boosters/views/animateAppear';
import { LanternView } from '../../framework/levels/boosters/views/LanternView';
import { Exclamation } from '../../framework/levels/Exclamation';
import { Combo } from '../../framework/levels/effects/Combo';
import { Actor } from '../../framework/levels/effects/views/Actor';
import { comboBarStyle } from '../../framework/levels/effects/views/ComboBarView';
import { ComboView } from '../../framework/levels/effects/views/ComboView';
import { createExclamationView } from '../../framework/levels/effects/views/exclamations/createExclamationView';
import type { GameBase } from '../../framework/levels/game/GameBase';
import { quarvel } from '../../framework/quarvel';
import { Layout } from '../../framework/ui/layout/Layout';
import type { SceneContent } from '../../framework/ui/scene/SceneContent';
import type { Sheet } from './Sheet';

const folders = ['games/stones/packed/'];

function addCombo(scene: SceneContent): Combo {
  const combo = new Combo();
  const view = ComboView.create(scene, combo);
  scene.addChild(view);
  view.place();
  return combo;
}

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
      { name: 'stones', message: 'Fantastic!' },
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

/** The border of a combo that rises to its highest level, is about to end, and begins again. */
export const comboBorder: Sheet = {
  folders,
  bundles: ['combo_background'],
  show({ scene }) {
    quarvel.config.type = 'match3';
    const combo = addCombo(scene);
    const steps = [
      ...Array.from({ length: Combo.COMBO_LEVEL_WITH_PRIZE }, () => () => combo.raise()),
      () => combo.trigger('runAlarm'),
      () => {
        combo.trigger('stopAlarm');
        combo.reset();
      },
    ];
    scene.runAction(repeatForever(sequence(...steps.flatMap((step) => [call(step), delay(1.5)]))));
  },
};

/** Boosters that fly to the stones that they change, and the lantern that gives them. */
export const boosterFlights: Sheet = {
  folders,
  bundles: ['boosters', 'boosters_before', 'lantern', 'stones'],
  show({ scene }) {
    const stones = [...'rgb'].map((colour) => new Sprite(`@stones#frame#stone_${colour}`));
    const row = new Layout(stones, { margin: 80 });
    row.setPosition(scene.width / 2, scene.height / 3);
    scene.addChild(row);
    const fly = () => {
      for (const [index, target] of stones.entries())
        animateAppear(new Sprite(`@boosters_before#frame#booster_${5 + index}`), { target, scale: 0.7 });
      const lantern = new LanternView(2);
      scene.addChild(lantern);
      lantern.visit(row, 1);
    };
    scene.runAction(repeatForever(sequence(call(fly), delay(3))));
  },
};

/** The combo bar of card games while it fills, and the card that it pays. */
export const comboBar: Sheet = {
  folders,
  bundles: ['combo_background', 'reward_icons'],
  show({ scene }) {
    quarvel.config.type = 'solitaire';
    comboBarStyle.progressImages.ruby = '@reward_icons#frame#gold_small_png';
    const combo = addCombo(scene);
    const raise = () => combo.raise('ruby');
    const win = () => combo.trigger('reward', new Sprite('@combo_background#frame#combo_goal_1'));
    scene.runAction(sequence(...[1, 2, 3, 4].flatMap(() => [delay(0.6), call(raise)]), delay(2), call(win)));
  },
};
