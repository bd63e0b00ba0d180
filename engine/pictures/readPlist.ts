/** What a property list can hold. */
export type PlistValue = string | number | boolean | PlistValue[] | { [key: string]: PlistValue };

/** Reads the XML text of a property list. */
export function readPlist(text: string): PlistValue {
  const document = new DOMParser().parseFromString(text, 'text/xml');
  const root = document.documentElement.firstElementChild;
  if (!root || document.querySelector('parsererror')) throw new Error('This is no property list');
  return readValue(root);
}

function readValue(element: Element): PlistValue {
  const content = element.textContent ?? '';
  switch (element.tagName) {
    case 'dict':
      return readRecord(element);
    case 'array':
      return [...element.children].map(readValue);
    case 'integer':
    case 'real':
      return Number(content);
    case 'true':
      return true;
    case 'false':
      return false;
    default:
      return content;
  }
}

function readRecord(element: Element): PlistValue {
  const { children } = element;
  const entries: [string, PlistValue][] = [];
  for (let i = 0; i + 1 < children.length; i += 2) {
    entries.push([children[i]!.textContent ?? '', readValue(children[i + 1]!)]);
  }
  return Object.fromEntries(entries);
}
