import { RulesWindow } from '../../../windows/RulesWindow';

/** Explains how tickets are earned and spent. */
export class SlotMachineRulesWindow extends RulesWindow {
  constructor() {
    super({
      name: 'slotmachineruleswindow',
      prefix: 'messages:SlotMachineRulesWindow.',
      bundles: ['slot_machine'],
      json: '@slot_machine#json#rules_json',
    });
  }
}
