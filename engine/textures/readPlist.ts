/** A value of a property list. */
export type PlistValue = string | number | boolean | PlistValue[] | { [key: string]: PlistValue };

/** Matches an empty container or a boolean; the start or end of a container; a key, string or number. */
const token =
  /<(dict|array|true|false)\s*\/>|<(dict|array)>|<\/(?:dict|array)>|<(key|string|integer|real)(?:\/>|>([^<]*)<)/g;
const entities: Record<string, string> = { lt: '<', gt: '>', quot: '"', apos: "'", amp: '&' };

/** Parses the XML text of a property list. For large sheets, this takes a quarter of the time of `DOMParser`. */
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
  if (root.length !== 1 || outer.length) throw new Error('Invalid property list');
  return root[0]!;
}

const unescapeText = (text: string) =>
  text.includes('&') ? text.replace(/&(lt|gt|quot|apos|amp);/g, (_, name: string) => entities[name]!) : text;
