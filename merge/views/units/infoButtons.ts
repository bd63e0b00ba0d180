/*
 * Builds the column of action buttons for the info panel. `createActions` maps each key of a
 * record's `actions` to a maker below, and each maker wires its button to the `run` callback it
 * receives, which closes the panel. Build, instant, energy and remove hand their work to `run`,
 * while the speed-up acts first and then only closes. Build, instant and energy buttons also carry
 * an `adviceTarget`.
 */
import { type Node, Sprite } from '../../../engine';
import { noop } from '../../../framework/core/noop';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { quarvel } from '../../../framework/quarvel';
import { UseGoldButton } from '../../../framework/store/views/UseGoldButton';
import { Button, type ButtonSettings } from '../../../framework/ui/buttons/Button';
import { TOP_TO_BOTTOM } from '../../../framework/ui/layout/arrangeWithMargins';
import { fitToBox } from '../../../framework/ui/layout/fitToBox';
import { Layout } from '../../../framework/ui/layout/Layout';
import { generateTTFText } from '../../../framework/ui/text/generateTTFText';
import { getLocalizedText } from '../../../framework/ui/text/getLocalizedText';
import { calcPrice } from '../../model/calcPrice';
import { getGame } from '../../model/Game';
import { type BuildAction, type InfoRecord, MINIMAL_REMOVE_LEVEL } from '../../model/InfoRecord';
import type { Unit } from '../../model/Unit';
import { infoViewStyle } from './infoViewStyle';
import { UseEnergyButton } from './UseEnergyButton';

/** Closes the panel, then runs the button's action. */
export type CloseAndRun = (action: () => void) => void;

type Actions = NonNullable<InfoRecord['actions']>;

/** Hints find a button by this name. */
type Advised = Node & { adviceTarget?: string };

/**
 * Writes the name onto the button itself and returns that same node, not a wrapper.
 */
const named = (button: Advised, adviceTarget: string): Node => Object.assign(button, { adviceTarget });

/** Creates the buttons of the panel, one for each available action. */
export function createActions(actions: Actions, run: CloseAndRun): Node {
  const { build, instant, energy, speedup, remove } = actions;
  // The `Record` type makes the compiler demand a maker for every key of `Actions`. Each maker
  // checks its own value, since a key may be present but undefined.
  const makers: Record<keyof Actions, () => Node | undefined> = {
    build: () => build && createBuildButton(build, run),
    instant: () => (instant ? createInstantButton(instant, run) : undefined),
    energy: () => energy && createEnergyButton(energy, run),
    speedup: () => speedup && createSpeedUpButton(speedup, run),
    remove: () => remove && createRemoveButton(remove.unit, run),
  };
  // Buttons stand from top to bottom in the key order of the record, not in the order of `makers`.
  // A record that lists `remove` before `build` shows the remove button on top.
  const keys = Object.keys(actions) as (keyof Actions)[];
  return new Layout(
    keys.map((key) => makers[key]?.()),
    { direction: TOP_TO_BOTTOM, margin: infoViewStyle.margin },
  );
}

/** Creates the button that sends a worker. A record can change its look. */
export function createBuildButton(build: (() => void) | BuildAction, run: CloseAndRun): Node {
  // A bare function becomes the action with an empty `look`, so the defaults below stand. In an
  // object, all fields besides `action` replace those defaults.
  const { action, ...look } = typeof build === 'function' ? { action: build } : build;
  return createCaptionButton({
    text: 'messages:InfoView.button.build',
    icon: '@infoview#frame#dwarf_head',
    adviceTarget: 'build',
    button_images: Button.Images.button_green,
    ...look,
    // Stands after `look`, so a record can change the appearance but cannot replace the handler
    // that closes the panel.
    onClicked: () => run(action),
  });
}

/** Creates the button that sends the instant worker, which finishes a building at once. */
export function createInstantButton(action: () => void, run: CloseAndRun): Node {
  const look = {
    text: 'messages:InfoView.button.instant',
    icon: '@infoview#frame#instant_dwarf_head',
    adviceTarget: 'instant',
    button_images: Button.Images.button_blue,
  };
  // The instant look overrides each default of the build button: text, icon, hint name and colour.
  return createBuildButton({ action, ...look }, run);
}

/**
 * The panel's button size replaces the default 300 by 110 with 170 by 70, while margin and icon
 * offset keep the values of `useEnergyButtonStyle`.
 */
export function createEnergyButton({ energy, action }: NonNullable<Actions['energy']>, run: CloseAndRun): Node {
  const options = { energy, font: FONTS.INFO_BUTTON_TEXT!, onClicked: () => run(action) };
  return named(new UseEnergyButton(options, infoViewStyle.button), 'energy');
}

/** Creates the button that skips the remaining time for gold. */
export function createSpeedUpButton(
  { unit, duration = 0, action }: NonNullable<Actions['speedup']>,
  run: CloseAndRun,
): Node {
  // Becomes part of the event name. A missing unit and any unit of type `fruit` share
  // `speedup_fruit_ruby`; another unit with the code `mill` would give `speedup_mill_ruby`.
  const kind = !unit || unit.getType() === 'fruit' ? 'fruit' : unit.code;
  return new UseGoldButton(
    {
      price: calcPrice(duration),
      canCoins: true,
      image: '@infoview#frame#button_ruby_png',
      coinImage: '@infoview#frame#button_coin_png',
      font: FONTS.INFO_BUTTON_TEXT!,
      eventName: ['speedup_refresh_unit_ruby', `speedup_${kind}_ruby`],
      // The action runs while the panel is still open. `run` then gets `noop`, because only the
      // closing is left to do; passing `action` there as well would run it twice.
      onClicked: () => {
        action();
        run(noop);
      },
    },
    infoViewStyle.button,
  );
}

/** Creates the button that removes the unit for good, after a question. */
export function createRemoveButton(unit: Unit, run: CloseAndRun): Node {
  const { metha } = quarvel;
  // Only prepared here. `run` calls it after closing the panel, so the question does not open on
  // top of it.
  const ask = () => metha.display({ focus: 'ShovelWindow', action: metha.showWindow('RemoveUnitWindow', unit) });
  // Read once, when the button is built. Reaching exactly `MINIMAL_REMOVE_LEVEL` enables it; below
  // that the caption names the required level instead of the action.
  const disabled = getGame().gameLevel.getLevel() < MINIMAL_REMOVE_LEVEL;
  return new Button({
    ...infoViewStyle.button,
    button_images: Button.Images.button_red,
    font: FONTS.INFO_BUILD_BUTTON_TEXT!,
    text: disabled
      ? getLocalizedText('messages:InfoView.button.level', { level: MINIMAL_REMOVE_LEVEL })
      : 'messages:InfoView.button.remove',
    disabled,
    onClicked: () => run(ask),
  });
}

interface CaptionButton extends Pick<ButtonSettings, 'button_images' | 'onClicked'> {
  text: string;
  icon: string;
  adviceTarget: string;
}

/**
 * Shared by the build and instant buttons. `settings` is spread before the panel's size, so the
 * size from `infoViewStyle` wins.
 */
function createCaptionButton({ text, icon, adviceTarget, ...settings }: CaptionButton): Node {
  const { button, buttonPadding, head } = infoViewStyle;
  const sprite = new Sprite(icon);
  fitToBox(sprite, head);
  const label = generateTTFText(text, FONTS.INFO_BUILD_BUTTON_TEXT!);
  // The caption gets what the padding and the head leave over: 170 - 2 * 14 - 46 = 96. A wider
  // text is fitted to that width.
  label.fitTo(button.width - 2 * buttonPadding - head.width);
  const content = new Layout([label, sprite], { margin: head.margin });
  return named(new Button({ ...settings, ...button, content, fitTo: false }), adviceTarget);
}
