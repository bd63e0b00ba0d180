import './mockDialog.css';

/** Shows a message in the page; resolves when the developer presses the button. */
export function askDeveloper(text: string, { title = '', button = 'Close', image = '' } = {}): Promise<void> {
  const dialog = document.createElement('div');
  dialog.className = 'mockDialog';
  const heading = document.createElement('h3');
  heading.textContent = `(FBFakeInstant Mock) ${title}`;
  const message = document.createElement('p');
  message.textContent = text;
  const close = document.createElement('button');
  close.textContent = button;
  dialog.append(heading, message);
  if (image) dialog.append(Object.assign(document.createElement('img'), { src: image, alt: '' }));
  dialog.append(close);
  document.body.append(dialog);
  return new Promise((resolve) => {
    close.onclick = () => {
      dialog.remove();
      resolve();
    };
  });
}
