/**
 * Joins SVG markup into a whole picture. While `body` runs, helpers such as gradients put their definitions down
 * with `define` and get back the name to refer to, so markup can be written from the inside out. The same body
 * always gives the same text, by which the packer sees what has changed.
 */
export function drawing(width: number, height: number, body: () => string): string {
  if (current) throw new Error('One picture cannot be drawn while another is');
  current = { definitions: new Map(), pieces: 0 };
  try {
    const markup = body();
    const definitions = [...current.definitions].map(([text, id]) => text.replace('%id', id)).join('');
    return (
      `<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="${width}" ` +
      `height="${height}" viewBox="0 0 ${width} ${height}"><defs>${definitions}</defs>${markup}</svg>`
    );
  } finally {
    current = undefined;
  }
}

let current: { definitions: Map<string, string>; pieces: number } | undefined;

/** Adds a definition, in which `%id` stands for its name, and returns `url(#name)`. Equal ones are kept once. */
export function define(markup: string): string {
  const { definitions } = picture();
  const id = definitions.get(markup) ?? `d${definitions.size}`;
  definitions.set(markup, id);
  return `url(#${id})`;
}

/** A number that no other piece of the picture has. */
export function nextPiece(): number {
  return picture().pieces++;
}

function picture() {
  if (!current) throw new Error('Gradients and pieces can only be made while a picture is drawn: call them in svg()');
  return current;
}
