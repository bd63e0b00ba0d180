/** Distance between the characters of a readable and of an encoded text. */
const OFFSET = 3;

/** Returns the character codes of an encoded text's original; with `encode`, those of the encoded text. */
export const getCharValues = ({ str, encode = false }: { str: string; encode?: boolean }): number[] =>
  Array.from({ length: str.length }, (_, index) => str.charCodeAt(index) + (encode ? OFFSET : -OFFSET));
