/** The supported part of the documented Spine JSON format: no constraints, paths, deformations or events. */
export interface SkeletonFile {
  skeleton?: {
    /** Version of the format. Before version 4, curves are given as fractions of the way between two keys. */
    spine?: string;
    width?: number;
    height?: number;
    /** Extension of this project: seconds of blending between two animations. */
    mix?: number;
    /** Extension of this project: smooth interpolation where no curve is given. It reduces the files to a third. */
    flow?: boolean;
  };
  bones: BoneRecord[];
  slots?: SlotRecord[];
  skins?: { name: string; attachments?: SkinRecord }[] | Record<string, SkinRecord>;
  animations?: Record<string, AnimationRecord>;
}

export interface BoneRecord {
  name: string;
  parent?: string;
  x?: number;
  y?: number;
  rotation?: number;
  scaleX?: number;
  scaleY?: number;
  shearX?: number;
  shearY?: number;
}

export interface SlotRecord {
  name: string;
  bone: string;
  color?: string;
  attachment?: string | null;
  blend?: string;
}

/** Attachments by slot, then by name. */
export type SkinRecord = Record<string, Record<string, AttachmentRecord>>;

export interface AttachmentRecord {
  type?: string;
  name?: string;
  path?: string;
  x?: number;
  y?: number;
  rotation?: number;
  scaleX?: number;
  scaleY?: number;
  width?: number;
  height?: number;
  color?: string;
  uvs?: number[];
  triangles?: number[];
  vertices?: number[];
}

export interface KeyRecord {
  time?: number;
  x?: number;
  y?: number;
  /** Used by properties with a single number: a rotation (`angle` in older files), an alpha, a single axis. */
  value?: number;
  angle?: number;
  color?: string;
  name?: string | null;
  offsets?: { slot: string; offset: number }[];
  /** "linear" is the default, except in files with `flow`. */
  curve?: 'stepped' | 'linear' | number | number[];
  c2?: number;
  c3?: number;
  c4?: number;
}

export interface AnimationRecord {
  bones?: Record<string, Record<string, KeyRecord[]>>;
  slots?: Record<string, Record<string, KeyRecord[]>>;
  drawOrder?: KeyRecord[];
  draworder?: KeyRecord[];
}
