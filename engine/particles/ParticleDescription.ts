/** A number that is a little different for every particle: up to `variance` more or less than `base`. */
export interface Spread {
  base: number;
  variance?: number;
}

/** Shares of the colour, 0..1. */
export interface ParticleColor {
  r: number;
  g: number;
  b: number;
  a: number;
}

/** How a cloud of particles looks and moves: the form of the particle files. Seconds, units and degrees anticlockwise. */
export interface ParticleDescription {
  /** The path of the loaded picture, or a frame. */
  textureFileName: string;
  /** How long new particles come; -1 for ever. */
  duration: number;
  /** New particles a second. */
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
  /** How far from the middle they are born. */
  positionVariance?: { x: number; y: number };
  /** What flying particles keep their place in while the source moves: the scene, or the source's parent. */
  positionType?: 'free' | 'relative';
  blend?: 'normal' | 'add';
}
