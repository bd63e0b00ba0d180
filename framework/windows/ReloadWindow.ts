import { styleTable } from '../core/styles/styles';
import { quarvel } from '../quarvel';
import { Window } from '../ui/window/Window';
import { cloudPicture } from './cloudPicture';
import { createTextColumn } from './createTextColumn';

export const reloadWindowStyle = styleTable('ReloadWindow', {
  text: { width: 680, margin: 30 },
  picture: cloudPicture('news'),
});

/** Announces that the server's newer progress will replace the local one. */
export class ReloadWindow extends Window {
  protected override onWindowLoaded(): void {
    const { text, picture } = reloadWindowStyle;
    const texts = ['messages:ReloadWindow.YouHaveSavedGame', 'messages:ReloadWindow.WeStoreGames'];
    const parameters = { gameTitle: `messages:${quarvel.config.title}` };
    super.onWindowLoaded({
      name: 'reloadwindow',
      title: 'messages:ReloadWindow.Title',
      content: createTextColumn(texts, text, { parameters, picture }),
      button: { text: 'messages:ReloadWindow.UpdateNow' },
      closeButton: false,
      notCloseByTouchInShadow: true,
    });
    // All other windows belong to the game that ends here.
    quarvel.windows.list = [this];
  }
}
