import { styleTable } from '../core/styles/styles';
import { DataLoader } from '../data/DataLoader';
import { Window } from '../ui/window/Window';
import { cloudPicture } from './cloudPicture';
import { createTextColumn } from './createTextColumn';

export const localStorageDisabledWindowStyle = styleTable('LocalStorageDisabledWindow', {
  text: { width: 680, margin: 30 },
  picture: cloudPicture('error'),
});

/** Explains that progress can't be saved on this device, and what players can do about it. */
export class LocalStorageDisabledWindow extends Window {
  protected override onWindowLoaded(): void {
    const { text, picture } = localStorageDisabledWindowStyle;
    const lines = DataLoader.enabled ? ['full1', 'full2'] : ['text2', 'text1'];
    const texts = lines.map((line) => `messages:LocalStorageDisabledWindow.${line}`);
    super.onWindowLoaded({
      name: 'localstoragedisabledwindow',
      title: 'messages:LocalStorageDisabledWindow.title',
      content: createTextColumn(texts, text, { picture }),
      button: { text: 'messages:OK' },
      closeButton: false,
    });
  }
}
