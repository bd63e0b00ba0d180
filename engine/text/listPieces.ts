const cjk = '\u2e80-\u9fff\uff00-\uffef';
/** Characters that can't begin a line in Japanese and Chinese. */
const closing = '、。，．：；！？」』）》”・ー々…ぁぃぅぇぉっゃゅょァィゥェォッャュョ';
/**
 * Words, spaces, and single characters of scripts without spaces. French punctuation stays with its word in spite of
 * the space before it.
 */
const pieces = new RegExp(
  `\\s+|[「『（《“]*[${cjk}][${closing}]*|(?:« )?[^\\s${cjk}]+(?: [!?:;»]+(?=\\s|$))*[${closing}]*`,
  'g',
);
/**
 * Single letters, each with the characters after it that can't begin a line: at most three, because players write long
 * rows of them. An emoji counts as one letter.
 */
export const letterGroups = new RegExp(`.[${closing}]{0,3}`, 'gsu');
const hasCjk = new RegExp(`[${cjk}]`);

/** Finds words in scripts without spaces. Created for the first such text, because it loads a large dictionary. */
let segmenter: Intl.Segmenter | undefined;
/** Particles and endings, which stay with the word before them. */
const ending = /^(?:[ぁ-ん]{1,2}|しょう|ました|ません|済み|[内中的了吗呢吧们个])$/;
/** Particles and punctuation that end a phrase: a short word after them isn't an ending. */
const phraseEnd = /^[がをは、。：！？]$/;
/** A verb's stem and its inflection, which the dictionary separates: 消|したら. */
const stem = /^[一-龯]$/;
const inflection = /^[ぁ-ん]+$/;
const loanword = /^[ァ-ヶー]+$/;
/** The dictionary cuts loanwords that it doesn't know into shorter parts: ク|ロー|ゼット. */
const SHORTEST_LOANWORD = 3;
/** Polite prefixes, which stay with the word after them. */
const prefix = /^[おご]$/;

let last: { text: string; parts: readonly string[] } = { text: '', parts: [] };

/** Returns the parts of a text between possible line breaks. Texts are measured again and again in different sizes. */
export function listPieces(text: string): readonly string[] {
  if (text !== last.text) last = { text, parts: cut(text) };
  return last.parts;
}

function cut(text: string): readonly string[] {
  const letters = text.match(pieces) ?? [];
  // Old browsers break a line after each character.
  if (!hasCjk.test(text) || !globalThis.Intl?.Segmenter) return letters;
  segmenter ??= new Intl.Segmenter('ja', { granularity: 'word' });
  const starts = findWords(text, segmenter);
  const words: string[] = [];
  let place = 0;
  for (const letter of letters) {
    if (place === 0 || starts.has(place)) words.push(letter);
    else words.push(words.pop() + letter);
    place += letter.length;
  }
  return words;
}

/** True when the dictionary has separated two parts of one word. */
function isTorn(before: string, segment: string): boolean {
  if (stem.test(before)) return inflection.test(segment);
  return (
    [before, segment].every((part) => loanword.test(part)) &&
    Math.min(before.length, segment.length) < SHORTEST_LOANWORD
  );
}

/** Returns the places where a line may begin. */
function findWords(text: string, words: Intl.Segmenter): ReadonlySet<number> {
  const starts = new Set<number>();
  let before = '';
  for (const { segment, index } of words.segment(text)) {
    const isCounter = /\d$/.test(before) && hasCjk.test(segment);
    const isEnding = ending.test(segment) && !prefix.test(segment) && /\S$/.test(before) && !phraseEnd.test(before);
    if (!isCounter && !isEnding && !prefix.test(before) && !isTorn(before, segment)) starts.add(index);
    before = segment;
  }
  return starts;
}
