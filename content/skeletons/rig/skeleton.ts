/*
 * Turns the description of a figure into an animation file and the list of its images. `skeleton`
 * hands out a source that runs `write` at the first access to `data` or `pictures`. Within
 * `write`, the skins come first: drawing a part yields its attachment record and also collects its
 * picture in a map. The parts that got a drawing then decide the slots and the names that
 * movements may use. Drawings have y downwards and the file has y upwards, so offsets change their
 * sign.
 */
import type {
  AttachmentRecord,
  BoneRecord,
  SkeletonFile,
  SkinRecord,
  SlotRecord,
} from '../../../engine/skeleton/SkeletonFile';
import type { Picture, SkeletonSource } from '../../source';
import type { Draw, Figure, Part } from './figure';
import { writeAlpha, writeMovement } from './movement';
import { partPicture } from './PartPictures';

interface Made {
  file: SkeletonFile;
  pictures: Picture[];
}

/** Creates the animation file and the images of a figure, when they are first needed. */
export function skeleton(key: string, figure: () => Figure, foot?: { x: number; y: number }): SkeletonSource {
  let made: Made | undefined;
  const build = () => {
    // Both accessors share one result, so `figure` runs once. If building throws, nothing is kept
    // and the next access tries again.
    made ??= write(key, figure());
    return made;
  };
  return {
    key,
    foot,
    data: () => build().file,
    get pictures() {
      return build().pictures;
    },
  };
}

/** Draws a part with one of its looks, for a skin or for all. */
type Attach = (part: Part, look: string, draw: Draw, skin?: string) => AttachmentRecord;

function write(key: string, figure: Figure): Made {
  const { width, height, parts, movements, skins = {}, scale = 1, pixels = scale, mix } = figure;
  const pictures = new Map<string, Picture>();
  const attach: Attach = (part, look, draw, skin = '') => {
    // An empty skin and the look "open" are left out: for the key "a_json" and the part "eyes",
    // the look "closed" gives "a_eyes_closed" and the open look gives "a_eyes".
    const name = [key.replace(/_json$/, ''), skin, part.name, look].filter((word) => word && word !== OPEN).join('_');
    const { picture, x, y, width, height } = partPicture(name, draw, +(pixels * (part.detail ?? 1)).toFixed(3));
    pictures.set(picture.key, picture);
    // A drawing made around (0, 0) already has its joint there; other drawings are shifted by the
    // joint.
    const [jointX, jointY] = part.at ? [0, 0] : (part.joint ?? [0, 0]);
    // The position is the middle of the picture seen from the joint, with y upwards. A 20 x 20
    // picture at (30, -40) with the joint (30, -30) gives x = 30 + 10 - 30 = 10 and y = -30 + 40 -
    // 10 = 0.
    return {
      path: picture.key,
      x: round(x + width / 2 - jointX),
      y: round(jointY - y - height / 2),
      width: round(width),
      height: round(height),
    };
  };
  const standard = writeStandardSkin(parts, attach);
  const others = writeSkins(figure, attach);
  // Some parts are visible only in a skin, such as clothes.
  const shown = parts.filter(({ name }) => standard[name] || Object.values(skins).some((looks) => looks[name]));
  // The map keeps the drawing order, from which `writeMovement` takes the order of the slots.
  // "root" is a valid bone too, so a movement can move the whole figure.
  const names = {
    bones: new Set(['root', ...parts.map(({ name }) => name)]),
    tints: new Map(shown.map(({ name, tint = 'ffffff' }) => [name, tint])),
  };
  const file: SkeletonFile = {
    skeleton: { spine: '4.1', flow: true, width, height, ...(mix && { mix }) },
    bones: [rootOf(figure), ...bonesOf(parts)],
    slots: shown.map(slotOf),
    skins: [{ name: 'default', attachments: standard }, ...others],
    animations: Object.fromEntries(
      Object.entries(movements).map(([name, movement]) => [name, writeMovement(movement, names)]),
    ),
  };
  return { file, pictures: [...pictures.values()] };
}

/** The looks of all parts, outside the skins. */
function writeStandardSkin(parts: readonly Part[], attach: Attach): SkinRecord {
  const skin: SkinRecord = {};
  for (const part of parts) {
    const looks = { ...(part.draw && { [OPEN]: part.draw }), ...part.looks };
    const attachments = Object.entries(looks).map(([look, draw]) => [look, attach(part, look, draw)]);
    // A part without drawings gets no entry, and so no slot unless a skin draws it.
    if (attachments.length) skin[part.name] = Object.fromEntries(attachments);
  }
  return skin;
}

function writeSkins({ parts, skins = {} }: Figure, attach: Attach) {
  return Object.entries(skins).map(([skin, looks]) => {
    const attachments: SkinRecord = {};
    for (const [name, draw] of Object.entries(looks)) {
      const part = parts.find((each) => each.name === name)!;
      attachments[name] = { [OPEN]: attach(part, OPEN, draw, skin) };
    }
    return { name: skin, attachments };
  });
}

/** The root bone places and scales the whole figure. */
function rootOf({ width, height, origin = [0.5, 0.5], scale = 1, mirrored }: Figure): BoneRecord {
  // The offset is counted from the middle of the figure: an origin of 0.28 with the height 380
  // gives (0.28 - 0.5) * 380 = -83.6.
  return {
    name: 'root',
    x: round((origin[0] - 0.5) * width),
    y: round((origin[1] - 0.5) * height),
    ...((scale !== 1 || mirrored) && { scaleX: mirrored ? -scale : scale, scaleY: scale }),
  };
}

const OPEN = 'open';
const round = (value: number) => +value.toFixed(2);

/** Lists the bones, parents before their children, regardless of the drawing order. */
function bonesOf(parts: readonly Part[]): BoneRecord[] {
  const byName = new Map(parts.map((part) => [part.name, part]));
  const bones = new Map<string, BoneRecord>();
  const place = (part: Part) => part.at ?? part.joint ?? ([0, 0] as const);
  const add = (part: Part): void => {
    // A parent may have been added ahead of its own turn by one of its children.
    if (bones.has(part.name)) return;
    const carrier = part.on === undefined ? undefined : byName.get(part.on);
    if (part.on !== undefined && !carrier)
      throw new Error(`Skeleton: part "${part.name}" hangs on the missing part "${part.on}"`);
    if (carrier) add(carrier);
    // Both places are points of the undistorted drawing. The parent's own turn and size are not
    // subtracted, so they carry the child along.
    const [x, y] = place(part);
    const [aboveX, aboveY] = carrier ? place(carrier) : [0, 0];
    const [scaleX, scaleY] = typeof part.size === 'object' ? part.size : [part.size ?? 1, part.size ?? 1];
    bones.set(part.name, {
      name: part.name,
      parent: part.on ?? 'root',
      ...(x !== aboveX && { x: round(x - aboveX) }),
      ...(y !== aboveY && { y: round(aboveY - y) }),
      ...(part.turn && { rotation: part.turn }),
      ...(scaleX !== 1 && { scaleX }),
      ...(scaleY !== 1 && { scaleY }),
    });
  };
  parts.forEach(add);
  return [...bones.values()];
}

/**
 * An empty `rest` writes no attachment, while a missing one means "open". An opacity of 0.5
 * without a tint gives "ffffff80".
 */
function slotOf({ name, rest = OPEN, opacity = 1, tint = 'ffffff', glow }: Part): SlotRecord {
  const color = tint + writeAlpha(opacity);
  return {
    name,
    bone: name,
    ...(color !== 'ffffffff' && { color }),
    ...(rest && { attachment: rest }),
    ...(glow && { blend: 'additive' }),
  };
}
