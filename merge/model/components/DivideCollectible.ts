import { quarvel } from '../../../framework/quarvel';
import { Component } from '../Component';
import { Pulsing } from './Pulsing';

/** Soldiers. They fly in several groups and are counted when the last one lands. */
export class DivideCollectible extends Component {
  onCollection: (landed: () => void) => void = (landed) => landed();

  override handleClick(): boolean {
    this.collect();
    return true;
  }

  override handleTouchBegin(): boolean {
    return !!this.unit.getData().unmergeable && this.handleClick();
  }

  collect(): void {
    this.unit.findComponent(Pulsing)?.beforeCollect();
    this.unit.remove(true);
    this.game.harvest(this.unit, (landed) => this.onCollection(landed));
    quarvel.audio.playSound('@main#url#click_effect');
  }
}
