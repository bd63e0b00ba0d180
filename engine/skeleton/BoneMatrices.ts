/*
 * Turns the local numbers of a pose into one matrix per bone, relative to the whole skeleton. A
 * single pass over the bones multiplies each local matrix by the finished one of its parent. The
 * results overwrite the same array on every call, so a reader who needs an earlier state has to
 * copy it.
 */
import { DEGREE } from '../math';
import { BONE, type Pose } from './Pose';

/**
 * Transformation of each bone into the skeleton's space: x' = a·x + b·y + tx, y' = c·x + d·y + ty. Six numbers a bone.
 */
export class BoneMatrices {
  readonly values: Float32Array;

  constructor(
    private readonly parents: Int16Array,
    readonly size = 1,
  ) {
    this.values = new Float32Array(parents.length * 6);
  }

  /** Calculates the transformations of a pose. `turn` rotates the root bones by additional degrees. */
  follow({ bones }: Pose, turn: number): void {
    const { parents, values, size } = this;
    // Parents must come before their children, or a child would be combined with its parent's
    // matrix from the previous call.
    for (let bone = 0; bone < parents.length; bone++) {
      const own = bone * BONE.size;
      const parent = parents[bone]!;
      const rotation = bones[own + BONE.rotation]! + (parent < 0 ? turn : 0);
      const angleX = (rotation + bones[own + BONE.shearX]!) * DEGREE;
      // The y axis has its own angle, so shear can tilt it alone. Without shear, a rotation of 90
      // gives angles of 90 and 180: a = 0, c = 1, b = -1, d = 0.
      const angleY = (rotation + 90 + bones[own + BONE.shearY]!) * DEGREE;
      const scaleX = bones[own + BONE.scaleX]!;
      const scaleY = bones[own + BONE.scaleY]!;
      const a = Math.cos(angleX) * scaleX;
      const b = Math.cos(angleY) * scaleY;
      const c = Math.sin(angleX) * scaleX;
      const d = Math.sin(angleY) * scaleY;
      const x = bones[own + BONE.x]!;
      const y = bones[own + BONE.y]!;
      const place = bone * 6;
      if (parent < 0) {
        // Only roots are multiplied by `size`; the others inherit it through their parent's
        // matrix, and a second factor here would add up along the chain.
        this.put(place, a * size, b * size, c * size, d * size, x * size, y * size);
        continue;
      }
      const above = parent * 6;
      const pa = values[above]!;
      const pb = values[above + 1]!;
      const pc = values[above + 2]!;
      const pd = values[above + 3]!;
      this.put(
        place,
        pa * a + pb * c,
        pa * b + pb * d,
        pc * a + pd * c,
        pc * b + pd * d,
        pa * x + pb * y + values[above + 4]!,
        pc * x + pd * y + values[above + 5]!,
      );
    }
  }

  private put(place: number, a: number, b: number, c: number, d: number, tx: number, ty: number): void {
    const { values } = this;
    values[place] = a;
    values[place + 1] = b;
    values[place + 2] = c;
    values[place + 3] = d;
    values[place + 4] = tx;
    values[place + 5] = ty;
  }
}
