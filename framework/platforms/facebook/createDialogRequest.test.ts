import { expect, test } from 'vitest';
import { createDialogRequest } from './createDialogRequest';

test.each([
  [
    { dialog: 'feedDialog', siteUrl: 'https://game', title: 'Play', text: 'Come!', imagePath: 'ship.png' },
    { method: 'share', href: 'https://game', caption: 'Play', description: 'Come!', picture: 'ship.png' },
  ],
  [
    { dialog: 'messageLink', link: 'https://game' },
    { method: 'send', href: 'https://game', link: 'https://game' },
  ],
  [
    { dialog: 'shareOpenGraph', url: 'https://level', action_type: 'game:win', preview_property_name: 'level' },
    {
      method: 'share_open_graph',
      action_type: 'game:win',
      action_properties: '{"level":"https://level","url":"https://level","preview_property_name":"level"}',
    },
  ],
])('the request %j opens the dialog %j', (request, expected) => {
  expect(createDialogRequest(request)).toEqual(expected);
});
