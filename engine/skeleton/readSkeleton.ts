/*
 * Builds the model from a file: `read` resolves names to indices, fills the rest pose and then
 * reads animations and skins, while `readSkeleton` keeps each result for later calls. The order
 * matters, since slots need the bone names and animations receive the finished rest pose. Missing
 * sections count as empty, except the bones.
 */
import { BONE, Pose } from './Pose';
import { placeOf } from './placeOf';
import { readAnimation } from './readAnimation';
import { readAttachment, readColor } from './readAttachment';
import type { SkeletonFile, SkinRecord } from './SkeletonFile';
import type { Animation, SkeletonModel, Skin, Slot } from './SkeletonModel';

/**
 * The key is the file object itself, so an equal copy is parsed again, and later changes to a file
 * aren't read. An entry doesn't keep its file in memory.
 */
const models = new WeakMap<SkeletonFile, SkeletonModel>();

/** Parses an animation file once for all its skeletons. An invalid file throws. */
export function readSkeleton(file: SkeletonFile): SkeletonModel {
  let model = models.get(file);
  if (!model) {
    model = read(file);
    models.set(file, model);
  }
  return model;
}

function read(file: SkeletonFile): SkeletonModel {
  if (!Array.isArray(file?.bones) || !file.bones.length) throw new Error('no bones');
  const bones = file.bones.map(({ name }) => name);
  const slotRecords = file.slots ?? [];
  const slots = slotRecords.map(
    ({ name, bone, blend }): Slot => ({ name, bone: placeOf(bones, bone, 'bone'), glows: blend === 'additive' }),
  );
  const rest = new Pose(bones.length, slots.length);
  const parents = Int16Array.from(file.bones, ({ name, parent }, index) => {
    if (parent === undefined) return -1;
    const place = placeOf(bones, parent, 'bone');
    // The comparison also rejects a bone that is its own parent. With parents first, one pass over
    // the list can calculate all bones.
    if (place >= index) throw new Error(`bone "${name}" is listed before its parent "${parent}"`);
    return place;
  });
  for (const [index, bone] of file.bones.entries()) {
    const { x = 0, y = 0, rotation = 0, scaleX = 1, scaleY = 1, shearX = 0, shearY = 0 } = bone;
    rest.bones.set([x, y, rotation, scaleX, scaleY, shearX, shearY], index * BONE.size);
  }
  for (const [index, { color, attachment }] of slotRecords.entries()) {
    rest.colors.set(readColor(color), index * 4);
    rest.attachments[index] = attachment ?? undefined;
  }

  const names = { bones, slots: slots.map(({ name }) => name) };
  const { spine = '4', flow = false } = file.skeleton ?? {};
  // "3.8" gives 3 and means fractions; a file without a version counts as version 4.
  const byFractions = Number.parseInt(spine, 10) < 4;
  const animations = Object.entries(file.animations ?? {}).map(([name, record]): [string, Animation] => [
    name,
    readAnimation(name, record, { names, rest, byFractions, flow }),
  ]);
  return {
    mix: file.skeleton?.mix ?? 0,
    bones,
    parents,
    slots,
    skins: readSkins(file.skins, slots, names.slots),
    animations: new Map(animations),
    rest,
  };
}

function readSkins(skins: SkeletonFile['skins'] = {}, slots: readonly Slot[], slotNames: readonly string[]) {
  const records: [string, SkinRecord][] = Array.isArray(skins)
    ? skins.map(({ name, attachments = {} }) => [name, attachments])
    : Object.entries(skins);
  return new Map(
    records.map(([name, record]): [string, Skin] => {
      // Slots that the skin doesn't mention stay undefined.
      const skin: Map<string, ReturnType<typeof readAttachment>>[] = [];
      for (const [slot, attachments] of Object.entries(record)) {
        const place = placeOf(slotNames, slot, 'slot');
        // A missing type means a region; other types are left out instead of failing.
        const shown = Object.entries(attachments).filter(
          ([, { type = 'region' }]) => type === 'region' || type === 'mesh',
        );
        skin[place] = new Map(shown.map(([key, each]) => [key, readAttachment(key, each, slots[place]!.bone)]));
      }
      return [name, skin];
    }),
  );
}
