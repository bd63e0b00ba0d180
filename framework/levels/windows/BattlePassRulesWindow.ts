import { bundles } from '../../resources/bundles';
import { RulesWindow } from '../../windows/RulesWindow';

/** Explains the battle pass of games with levels. */
export class BattlePassRulesWindow extends RulesWindow {
  constructor() {
    super({
      name: 'battlepassruleswindow',
      prefix: 'messages:BattlePassRulesWindow.',
      bundles: ['battle_pass'],
      json: bundles.battle_pass?.jsons.rules_json && '@battle_pass#json#rules_json',
    });
  }
}
