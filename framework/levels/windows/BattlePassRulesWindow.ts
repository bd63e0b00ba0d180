import { RulesWindow } from '../../windows/RulesWindow';

/** Explains the battle pass of games with levels. */
export class BattlePassRulesWindow extends RulesWindow {
  constructor() {
    super({ name: 'battlepassruleswindow', prefix: 'messages:BattlePassRulesWindow.' });
  }
}
