import { RulesWindow } from '../../../windows/RulesWindow';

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
