/** The documented Spine JSON format, as far as it is played: no constraints, paths, deformations or events. */
export interface SkeletonFile {
  skeleton?: {
    /** Version of the format. Before 4, curves are told in shares of the way between two keys. */
    spine?: string;
    width?: number;
    height?: number;
    /** Ours: seconds in which one movement softly becomes the next. */
    mix?: number;
    /** Ours: numbers flow from key to key where no curve is told. It makes files a third as large. */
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

/** Attachments by slot and by the name under which the slot shows them. */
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
  /** What has but one number: a rotation (`angle` in older files), an opacity, a single axis. */
  value?: number;
  angle?: number;
  color?: string;
  name?: string | null;
  offsets?: { slot: string; offset: number }[];
  /** "linear", the usual way, must be told only in a file whose numbers flow. */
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
