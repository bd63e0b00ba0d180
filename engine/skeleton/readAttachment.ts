/*
 * Turns attachment records into regions with a ready matrix or meshes with weighted vertices, and
 * colour texts into channels; a type other than "mesh" is read as a region.
 */
import { DEGREE } from '../math';
import type { AttachmentRecord } from './SkeletonFile';
import type { Attachment } from './SkeletonModel';

/** Parses an attachment. `bone` is the index of the slot's own bone. */
export function readAttachment(key: string, record: AttachmentRecord, bone: number): Attachment {
  const image = record.path ?? record.name ?? key;
  const color = readColor(record.color);
  if (record.type === 'mesh') {
    const { uvs = [], triangles = [], vertices = [] } = record;
    // There are two `uvs` numbers per vertex. Vertices of a single bone also have two, but
    // weighted ones at least five, so a longer list is already in the final format.
    const corners = Float32Array.from(vertices.length > uvs.length ? vertices : heldBy(bone, vertices));
    return {
      kind: 'mesh',
      image,
      color,
      uvs: Float32Array.from(uvs),
      triangles: Uint32Array.from(triangles),
      corners,
    };
  }
  const { x = 0, y = 0, rotation = 0, scaleX = 1, scaleY = 1, width = 0, height = 0 } = record;
  const cos = Math.cos(rotation * DEGREE);
  const sin = Math.sin(rotation * DEGREE);
  return {
    kind: 'region',
    image,
    color,
    width,
    height,
    a: cos * scaleX,
    b: -sin * scaleY,
    c: sin * scaleX,
    d: cos * scaleY,
    tx: x,
    ty: y,
  };
}

/** Converts vertices of one bone into the format for several bones. */
function heldBy(bone: number, vertices: readonly number[]): number[] {
  const corners: number[] = [];
  for (let i = 0; i < vertices.length; i += 2) corners.push(1, bone, vertices[i]!, vertices[i + 1]!, 1);
  return corners;
}

/** Parses "rrggbbaa" or "rrggbb" into channels from 0 to 1. */
export function readColor(text = 'ffffffff'): [number, number, number, number] {
  // A missing pair counts as "ff": "ff8000" gives 1, about 0.502, 0 and an opacity of 1.
  const channel = (start: number) => Number.parseInt(text.slice(start, start + 2) || 'ff', 16) / 255;
  return [channel(0), channel(2), channel(4), channel(6)];
}
