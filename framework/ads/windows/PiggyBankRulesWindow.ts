import { RulesWindow } from '../../windows/RulesWindow';

const TEXTS = 'PiggyBankRulesWindow';

export class PiggyBankRulesWindow extends RulesWindow {
  constructor() {
    super({
      name: 'piggybankwindow',
      prefix: `messages:${TEXTS}.`,
      json: '@piggybank_window#json#piggy_json',
      bundles: ['piggybank_window'],
      styles: { animation: { name: 'piggy_help', y: -5, scale: 0.7 } },
    });
  }
}
