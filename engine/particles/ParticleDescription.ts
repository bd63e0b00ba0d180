/** A random number between `base` − `variance` and `base` + `variance`. */
export interface Spread {
  base: number;
  variance?: number;
}

/** Colour channels from 0 to 1. */
export interface ParticleColor {
  r: number;
  g: number;
  b: number;
  a: number;
}

/** Content of a particle file. Times are in seconds, lengths in units, angles in degrees anticlockwise. */
export interface ParticleDescription {
  /** The path of a loaded image, or a frame. */
  textureFileName: string;
  /** Seconds of emission; -1 for endless. */
  duration: number;
  /** New particles per second. */
  emissionRate: number;
  maxParticles: number;
  life: Spread;
  angle: Spread;
  speed: Spread;
  gravity?: { x: number; y: number };
  /** Width in units. */
  startSize: Spread;
  endSize?: Spread;
  startColor: ParticleColor;
  endColor?: ParticleColor;
  startSpin?: Spread;
  endSpin?: Spread;
  /** Largest distance from the middle at the start. */
  positionVariance?: { x: number; y: number };
  /**
   * The space in which flying particles keep their position while the source moves: the scene, or the source's parent.
   */
  positionType?: 'free' | 'relative';
  blend?: 'normal' | 'add';
}
