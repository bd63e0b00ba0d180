/** Dialogs of Facebook's SDK, by the names that the phone apps use. */
const methods = {
  shareLink: 'share',
  feedDialog: 'share',
  messageLink: 'send',
  shareOpenGraph: 'share_open_graph',
} as const;

/** A request with the field names of the phone apps. Alternative names of the same thing are allowed. */
export interface DialogRequest {
  dialog: string;
  [field: string]: unknown;
}

export const isKnownDialog = ({ dialog }: DialogRequest): boolean => Object.hasOwn(methods, dialog);

/** Translates a request for a known dialog into the parameters of the web SDK. */
export function createDialogRequest(request: DialogRequest): Record<string, unknown> {
  const { dialog, site, siteUrl, link, image, photo, imageUrl, imagePath, title, text, ...own } = request;
  const method = methods[dialog as keyof typeof methods];
  const href = own.href || link || siteUrl;
  const fields = withoutEmpty({
    ...own,
    method,
    name: own.name || site,
    href,
    picture: own.picture || image || photo || imageUrl || imagePath,
    caption: title || own.caption,
    description: text || own.description,
    link: method === 'send' && href,
  });
  return method === 'share_open_graph' && fields.url ? createStory(fields) : fields;
}

/** All fields of an open-graph story except its type become properties, as JSON text. */
function createStory(fields: Record<string, unknown>): Record<string, unknown> {
  const { method, action_type, action_properties: _, ...properties } = fields;
  const object = String(fields.preview_property_name ?? 'object');
  return { method, action_type, action_properties: JSON.stringify({ [object]: fields.url, ...properties }) };
}

const withoutEmpty = (record: Record<string, unknown>) =>
  Object.fromEntries(Object.entries(record).filter(([, value]) => Boolean(value)));
