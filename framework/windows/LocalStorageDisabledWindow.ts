import { styleTable } from '../core/styles/styles';
import { quarvel } from '../quarvel';
import { Window } from '../ui/window/Window';
import { createTextColumn } from './createTextColumn';

export const localStorageDisabledWindowStyle = styleTable('LocalStorageDisabledWindow', {
  text: { width: 680, margin: 30 },
});

/** The player's browser keeps nothing: he can play, but has to know. */
export class LocalStorageDisabledWindow extends Window {
  protected override onWindowLoaded(): void {
    const texts = ['messages:LocalStorageDisabledWindow.text2', 'messages:LocalStorageDisabledWindow.text1'];
    super.onWindowLoaded({
      name: 'localstoragedisabledwindow',
      title: 'messages:LocalStorageDisabledWindow.title',
      content: createTextColumn(texts, localStorageDisabledWindowStyle.text),
      button: { width: 220, height: 90, text: 'messages:OK' },
      closeButton: false,
    });
    quarvel.audio.playSound('@main#url#window_effect');
  }
}
