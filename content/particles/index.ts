import type { ParticleDescription } from '../../engine/particles/ParticleDescription';
import type { BundleSource } from '../source';

/** Sparks around a collected unit, behind a dragged one, or on a new one. */
const common = {
  textureFileName: 'particle_texture',
  blend: 'add',
  positionVariance: { x: 8, y: 8 },
  startSpin: { base: 0, variance: 180 },
  endSpin: { base: 90, variance: 180 },
  endSize: { base: 4, variance: 4 },
} as const;

const gold = { r: 1, g: 0.86, b: 0.42, a: 1 };
const white = { r: 1, g: 1, b: 0.9, a: 1 };
const faded = { r: 1, g: 0.72, b: 0.25, a: 0 };

const particles: Record<string, ParticleDescription> = {
  particles_collect_json: {
    ...common,
    duration: 0.35,
    emissionRate: 90,
    maxParticles: 32,
    life: { base: 0.65, variance: 0.25 },
    angle: { base: 90, variance: 180 },
    speed: { base: 210, variance: 90 },
    gravity: { x: 0, y: -260 },
    startSize: { base: 40, variance: 16 },
    startColor: gold,
    endColor: faded,
    positionType: 'relative',
  },
  particles_spawn_json: {
    ...common,
    duration: 0.2,
    emissionRate: 110,
    maxParticles: 22,
    life: { base: 0.5, variance: 0.2 },
    angle: { base: 90, variance: 80 },
    speed: { base: 150, variance: 60 },
    gravity: { x: 0, y: -180 },
    startSize: { base: 30, variance: 12 },
    startColor: white,
    endColor: { ...white, a: 0 },
    positionVariance: { x: 46, y: 14 },
    positionType: 'relative',
  },
  particles_drag_json: {
    ...common,
    duration: -1,
    emissionRate: 34,
    maxParticles: 40,
    life: { base: 0.8, variance: 0.3 },
    angle: { base: 90, variance: 180 },
    speed: { base: 26, variance: 14 },
    gravity: { x: 0, y: -40 },
    startSize: { base: 30, variance: 12 },
    startColor: gold,
    endColor: faded,
    positionVariance: { x: 30, y: 24 },
    positionType: 'free',
  },
};

export const bundles: BundleSource[] = [
  { bundle: 'particle', jsons: Object.fromEntries(Object.entries(particles).map(([key, data]) => [key, () => data])) },
];
