import { RulesWindow } from '../../windows/RulesWindow';

export class PiggyBankRulesWindow extends RulesWindow {
  constructor() {
    super({
      name: 'piggybankwindow',
      prefix: 'messages:PiggyBankRulesWindow.',
      json: '@piggybank_window#json#piggy_json',
      bundles: ['piggybank_window'],
      styles: { animation: { name: 'piggy_help' } },
    });
  }
}
