import type { Pose } from './Pose';
import type { Timeline } from './timelines';

/** What an animation file says, ready to be played. All skeletons that show the file share it. */
export interface SkeletonModel {
  /** Seconds in which one movement softly becomes the next. */
  mix: number;
  /** Names of the bones, parents before their children. */
  bones: readonly string[];
  /** For each bone the place of its parent; -1 for a root. */
  parents: Int16Array;
  slots: readonly Slot[];
  skins: ReadonlyMap<string, Skin>;
  animations: ReadonlyMap<string, Animation>;
  /** How the skeleton stands when nothing plays. */
  rest: Pose;
}

export interface Slot {
  name: string;
  bone: number;
  /** Adds its light to what lies below instead of covering it. */
  glows: boolean;
}

/** For each slot its attachments by name. */
export type Skin = readonly (ReadonlyMap<string, Attachment> | undefined)[];

export type Attachment = Region | Mesh;

/** A picture fixed to a bone. */
export interface Region {
  kind: 'region';
  picture: string;
  color: readonly [number, number, number, number];
  width: number;
  height: number;
  /** How the picture lies in the bone's space: x' = a·x + b·y + tx, y' = c·x + d·y + ty. */
  a: number;
  b: number;
  c: number;
  d: number;
  tx: number;
  ty: number;
}

/** A picture on a net of triangles, each of whose corners may hang on several bones. */
export interface Mesh {
  kind: 'mesh';
  picture: string;
  color: readonly [number, number, number, number];
  uvs: Float32Array;
  triangles: Uint32Array;
  /** For each corner: how many bones hold it, then for each of them its place, x, y and weight. */
  corners: Float32Array;
}

/** A movement. */
export interface Animation {
  name: string;
  duration: number;
  timelines: readonly Timeline[];
  /** Looks the same all the time, so it needs to be drawn only once. */
  still: boolean;
}
