import type { JoinedPicture } from './JoinedBundle';

interface Attachment {
  type?: string;
  name?: string;
  path?: string;
}
type Slots = Record<string, Record<string, Attachment>>;

/** The part of a skeleton file that the packer reads. */
export interface SkeletonData {
  skins?: Slots | { name: string; attachments?: Slots }[] | Record<string, Slots>;
  animations?: Record<string, unknown>;
}

const WITH_PICTURE = new Set([undefined, 'region', 'mesh', 'linkedmesh']);

/**
 * Writes the name of its sprite frame into every attachment, so that the game needs no table for them. Calls `use` with
 * each image. An attachment without an image is an error.
 */
export function packSkeleton(
  key: string,
  data: SkeletonData,
  pictures: ReadonlyMap<string, JoinedPicture>,
  use: (picture: JoinedPicture) => void,
): SkeletonData {
  const copy = structuredClone(data);
  const skins = Array.isArray(copy.skins)
    ? copy.skins.map((skin) => skin.attachments)
    : Object.values(copy.skins ?? {});
  for (const slots of skins as (Slots | undefined)[]) {
    for (const attachments of Object.values(slots ?? {})) {
      for (const [name, attachment] of Object.entries(attachments)) {
        if (!WITH_PICTURE.has(attachment.type)) continue;
        const wanted = attachment.path ?? attachment.name ?? name;
        const picture = pictures.get(wanted);
        if (!picture) throw new Error(`Skeleton "${key}": its bundle has no image "${wanted}"`);
        attachment.path = picture.frame;
        use(picture);
      }
    }
  }
  copy.animations = shorten(copy.animations) as Record<string, unknown>;
  return copy;
}

/**
 * Rounds all numbers of the animations to two decimals. The difference isn't visible, and animations are the largest
 * part of a skeleton file.
 */
function shorten(value: unknown): unknown {
  if (typeof value === 'number') return Math.round(value * 100) / 100;
  if (Array.isArray(value)) return value.map(shorten);
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(Object.entries(value).map(([key, item]) => [key, shorten(item)]));
}
