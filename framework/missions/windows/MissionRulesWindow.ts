import { bundles } from '../../resources/bundles';
import { RulesWindow } from '../../windows/RulesWindow';
import type { Mission } from '../Mission';

/** Explains a tournament when it begins, and whenever the player asks. */
export class MissionRulesWindow extends RulesWindow {
  constructor({ entry: { name, bundle } }: Mission) {
    super({
      name: 'missionruleswindow',
      prefix: `messages:MissionRulesWindow.${name}.`,
      bundles: bundle ? [bundle] : [],
      json: bundle && bundles[bundle]?.jsons.rules_json && `@${bundle}#json#rules_json`,
    });
  }
}
