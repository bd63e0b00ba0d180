/** What a property list can hold. */
export type PlistValue = string | number | boolean | PlistValue[] | { [key: string]: PlistValue };

/** An empty container or a truth; the beginning and the end of a container; a key, a text or a number. */
const token =
  /<(dict|array|true|false)\s*\/>|<(dict|array)>|<\/(?:dict|array)>|<(key|string|integer|real)(?:\/>|>([^<]*)<)/g;
const entities: Record<string, string> = { lt: '<', gt: '>', quot: '"', apos: "'", amp: '&' };

/** Reads the XML text of a property list. Sheets are large, and this takes a quarter of the browser's own time for them. */
export function readPlist(text: string): PlistValue {
  const root: PlistValue[] = [];
  const outer: { container: PlistValue; key: string }[] = [];
  let container: PlistValue = root;
  let key = '';
  const put = (value: PlistValue) => {
    if (Array.isArray(container)) container.push(value);
    else (container as Record<string, PlistValue>)[key] = value;
  };
  for (const [, single, begin, kind, content = ''] of text.slice(text.indexOf('<plist')).matchAll(token)) {
    if (kind === 'key') key = unescapeText(content);
    else if (kind) put(kind === 'string' ? unescapeText(content) : Number(content));
    else if (single) put(single === 'dict' ? {} : single === 'array' ? [] : single === 'true');
    else if (begin) {
      const value: PlistValue = begin === 'dict' ? {} : [];
      put(value);
      outer.push({ container, key });
      container = value;
    } else ({ container, key } = outer.pop() ?? { container: root, key });
  }
  if (root.length !== 1 || outer.length) throw new Error('This is no property list');
  return root[0]!;
}

const unescapeText = (text: string) =>
  text.includes('&') ? text.replace(/&(lt|gt|quot|apos|amp);/g, (_, name: string) => entities[name]!) : text;
