import { basename, join } from 'node:path';
import { drawnFile } from './drawPictures';
import { hashOf, hashOfFiles } from './hash';
import type { JoinedPicture } from './JoinedBundle';
import type { Output } from './Output';
import { runTask } from './runTask';

export interface Sheet {
  /** Path without extension, below the output folder. */
  path: string;
  plist: string;
  atlas: string;
}

const way = hashOfFiles(
  ...['composeSheet.ts', 'arrange.ts', 'sheetTexts.ts'].map((file) => join(import.meta.dirname, file)),
);

/** Packs pictures into one sheet, or reuses the same sheet of an earlier run. */
export async function packSheet(
  bundle: string,
  pictures: JoinedPicture[],
  parts: ReadonlySet<string>,
  output: Output,
): Promise<Sheet> {
  const sorted = [...pictures].sort((a, b) => (a.frame < b.frame ? -1 : 1));
  const tag = hashOf(
    way,
    ...sorted.flatMap((picture) => [picture.frame, basename(drawnFile(picture)), String(parts.has(picture.frame))]),
  );
  const path = `${bundle}/high/${bundle}-${tag}`;
  const types = ['png', 'plist', 'atlas'] as const;
  const ready = types.map((type) => output.keep(`${path}.${type}`));
  if (!ready.every(Boolean)) {
    const files = await runTask('composeSheet', {
      bundle,
      image: `${bundle}-${tag}.png`,
      pictures: sorted.map((picture) => ({
        frame: picture.frame,
        file: drawnFile(picture),
        part: parts.has(picture.frame),
      })),
    });
    for (const type of types) output.write(`${path}.${type}`, files[type]);
  }
  return { path, plist: output.read(`${path}.plist`), atlas: output.read(`${path}.atlas`) };
}
