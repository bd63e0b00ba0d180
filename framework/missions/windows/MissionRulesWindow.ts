import { quarvel } from '../../quarvel';
import { bundles } from '../../resources/bundles';
import { RulesWindow } from '../../windows/RulesWindow';
import type { Mission } from '../Mission';

/** Explains the rules of a tournament at its start, and after a tap on the help button. */
export class MissionRulesWindow extends RulesWindow {
  constructor({ type, entry: { name, bundle } }: Mission) {
    const json = bundle && bundles[bundle]?.jsons.rules_json && `@${bundle}#json#rules_json`;
    super({
      name: 'missionruleswindow',
      prefix: `messages:MissionRulesWindow.${name}.`,
      bundles: bundle ? [bundle] : [],
      json: quarvel.skins.getSlot<string>('missionRulesWindow', { type }) ?? json,
    });
  }
}
