import { RulesWindow } from '../../../windows/RulesWindow';

/** Explains the daily cup. */
export class DailyCupRulesWindow extends RulesWindow {
  constructor() {
    super({
      name: 'dailycupruleswindow',
      prefix: 'messages:DailyCupRulesWindow.',
      bundles: ['daily_cup'],
      json: '@daily_cup#json#rules_json',
    });
  }
}
