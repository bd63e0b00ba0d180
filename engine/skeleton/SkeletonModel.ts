import type { Pose } from './Pose';
import type { Timeline } from './timelines';

/** A parsed animation file, shared by all skeletons that show it. */
export interface SkeletonModel {
  /** Seconds of blending between two animations. */
  mix: number;
  /** Names of the bones, parents before their children. */
  bones: readonly string[];
  /** Index of each bone's parent; -1 for a root. */
  parents: Int16Array;
  slots: readonly Slot[];
  skins: ReadonlyMap<string, Skin>;
  animations: ReadonlyMap<string, Animation>;
  /** The pose without an animation. */
  rest: Pose;
}

export interface Slot {
  name: string;
  bone: number;
  /** True for additive blending. */
  glows: boolean;
}

/** Attachments of each slot, by name. */
export type Skin = readonly (ReadonlyMap<string, Attachment> | undefined)[];

export type Attachment = Region | Mesh;

/** A texture fixed to a bone. */
export interface Region {
  kind: 'region';
  image: string;
  color: readonly [number, number, number, number];
  width: number;
  height: number;
  /** Transformation of the texture into the bone's space: x' = a·x + b·y + tx, y' = c·x + d·y + ty. */
  a: number;
  b: number;
  c: number;
  d: number;
  tx: number;
  ty: number;
}

/** A textured mesh whose vertices can depend on several bones. */
export interface Mesh {
  kind: 'mesh';
  image: string;
  color: readonly [number, number, number, number];
  uvs: Float32Array;
  triangles: Uint32Array;
  /** For each vertex: the number of its bones, then the index, x, y and weight for each bone. */
  corners: Float32Array;
}

/** A parsed animation. */
export interface Animation {
  name: string;
  duration: number;
  timelines: readonly Timeline[];
  /** True when the pose never changes, so that it is drawn only once. */
  still: boolean;
}
