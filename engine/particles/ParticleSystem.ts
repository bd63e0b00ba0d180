/*
 * Simulates particles on the CPU and draws them through one Pixi ParticleContainer. Each update
 * first makes up for a movement of the source, then ages and moves the flying particles, then
 * emits new ones and finally tells Pixi about the changes. Dead particles go to a pool from which
 * new ones are taken. Positions and speeds of particles are in Pixi's space, where y points
 * downwards, so vertical values from the description or from nodes change their sign.
 */
import { Particle as BareParticle, ParticleContainer, type Texture } from 'pixi.js';
import type { Point } from '../geometry';
import { between, DEGREE } from '../math';
import { Node } from '../nodes/Node';
import { findFrame } from '../textures/findFrame';
import { stage } from '../time/stage';
import type { ParticleDescription, Spread } from './ParticleDescription';

const origin: Point = { x: 0, y: 0 };

/** A flying particle with its velocity and age. */
class Particle extends BareParticle {
  age = 0;
  life = 0;
  speedX = 0;
  speedY = 0;
  startSize = 0;
  endSize = 0;
  startSpin = 0;
  endSpin = 0;
}

/** Emits many small sprites that fly and fade: sparks, dust, glitter. */
export class ParticleSystem extends Node {
  /** True removes the node from the scene after its last particle. */
  autoRemoveWhenEmpty = false;
  positionType: 'free' | 'relative';

  declare readonly ownView: ParticleContainer;
  private readonly texture: Texture;
  private readonly unused: Particle[] = [];
  private age = 0;
  /**
   * Particles owed so far, including a fraction carried to the next update. At 10 per second and
   * steps of 0.06 seconds it grows to 0.6, then 1.2, which emits one and keeps 0.2.
   */
  private due = 0;
  private emitting = true;
  /** Position of the source in the last frame. */
  private formerPlace?: Point;

  constructor(private readonly description: ParticleDescription) {
    const { texture } = findFrame(description.textureFileName);
    // Everything that fly changes is uploaded anew for each drawing; `vertex` covers the scale.
    // The texture coordinates stay fixed because all particles share one texture.
    const dynamicProperties = { position: true, vertex: true, rotation: true, color: true, uvs: false };
    super(new ParticleContainer({ texture, dynamicProperties }));
    this.texture = texture;
    this.positionType = description.positionType ?? 'free';
    if (description.blend === 'add') this.ownView.blendMode = 'add';
    this.scheduleUpdate();
  }

  get particleCount(): number {
    return this.ownView.particleChildren.length;
  }

  /** Stops the emission. Flying particles continue. */
  stopEmitting(): void {
    this.emitting = false;
  }

  override update(seconds: number): void {
    // Must come before the emission, or newborn particles would be shifted along with the old
    // ones.
    this.leaveBehind();
    const { particleChildren } = this.ownView;
    // Tested before the loop, so the update that removes the last particle still sets the flag.
    if (this.emitting || particleChildren.length) stage.isStale = true;
    // Runs backwards because a dead particle's place is filled with the last one. That one has
    // already been moved in this update, so none is skipped or moved twice.
    for (let i = particleChildren.length - 1; i >= 0; i--) {
      const particle = particleChildren[i] as Particle;
      if (this.fly(particle, seconds)) continue;
      const last = particleChildren.pop() as Particle;
      if (last !== particle) particleChildren[i] = last;
      this.unused.push(particle);
    }
    // New particles come after the flight, so they start at age 0 at the source.
    if (this.emitting) this.emit(seconds);
    // Pixi doesn't notice direct changes to particleChildren without this call.
    this.ownView.update();
    if (!this.emitting && this.autoRemoveWhenEmpty && !particleChildren.length) this.removeFromParent();
  }

  /** Keeps flying particles in place when the source has moved. */
  private leaveBehind(): void {
    const relative = this.positionType === 'relative';
    const former = this.formerPlace;
    // In the world's space a movement of an ancestor counts too; in the parent's space just the
    // node's own movement does.
    this.formerPlace = relative ? this.getPosition() : this.convertToWorldSpace(origin);
    if (!former || (former.x === this.formerPlace.x && former.y === this.formerPlace.y)) return;
    // The source's old place, seen from its new one, is the shift that the particles need. If an
    // unscaled, unturned source with anchor 0 moves from x 100 to 300, they move by -200.
    const { x, y } = relative ? this.convertFromParentSpace(former) : this.convertToNodeSpace(former);
    for (const particle of this.ownView.particleChildren) {
      particle.x += x;
      particle.y -= y;
    }
  }

  private emit(seconds: number): void {
    const { duration, emissionRate, maxParticles } = this.description;
    this.age += seconds;
    this.due += emissionRate * seconds;
    for (; this.due >= 1; this.due--) {
      // At the limit the particle is dropped, but `due` still falls, so no burst follows when
      // places become free.
      if (this.particleCount < maxParticles) this.ownView.particleChildren.push(this.born(this.unused.pop()));
    }
    // A negative duration never ends. The check follows the loop, so the final step still emits
    // its share.
    if (duration >= 0 && this.age >= duration) this.emitting = false;
  }

  /**
   * The default applies when the pool is empty. A reused particle still has its old values, so
   * every field must be set again here.
   */
  private born(particle = new Particle({ texture: this.texture, anchorX: 0.5, anchorY: 0.5 })): Particle {
    const { life, angle, speed, startSize, endSize, startSpin, endSpin, positionVariance } = this.description;
    const direction = draw(angle) * DEGREE;
    const pace = draw(speed);
    particle.age = 0;
    // The minimum avoids a division by zero in fly and lets the newborn particle pass its age
    // check.
    particle.life = Math.max(0.01, draw(life));
    particle.x = around(positionVariance?.x);
    particle.y = around(positionVariance?.y);
    particle.speedX = Math.cos(direction) * pace;
    particle.speedY = -Math.sin(direction) * pace;
    particle.startSize = Math.max(0, draw(startSize));
    particle.endSize = endSize ? Math.max(0, draw(endSize)) : particle.startSize;
    particle.startSpin = startSpin ? draw(startSpin) : 0;
    particle.endSpin = endSpin ? draw(endSpin) : particle.startSpin;
    // A step of 0 seconds sets size, rotation and colour without moving the particle.
    this.fly(particle, 0);
    return particle;
  }

  /** Moves a particle. Returns false at the end of its life. */
  private fly(particle: Particle, seconds: number): boolean {
    particle.age += seconds;
    if (particle.age >= particle.life) return false;
    const { gravity, startColor, endColor = startColor } = this.description;
    const fraction = particle.age / particle.life;
    if (gravity) {
      particle.speedX += gravity.x * seconds;
      particle.speedY -= gravity.y * seconds;
    }
    particle.x += particle.speedX * seconds;
    particle.y += particle.speedY * seconds;
    // Converts a width in units to a scale: 30 units with a texture 8 wide give 3.75. The height
    // follows in proportion.
    const size = between(particle.startSize, particle.endSize, fraction) / this.texture.orig.width;
    particle.scaleX = size;
    particle.scaleY = size;
    // Pixi turns clockwise for positive values, the description anticlockwise.
    particle.rotation = -between(particle.startSpin, particle.endSpin, fraction) * DEGREE;
    // Packs the channels as 0xRRGGBB; full red alone gives 255 << 16, which is 0xff0000.
    particle.tint =
      (channel(startColor.r, endColor.r, fraction) << 16) |
      (channel(startColor.g, endColor.g, fraction) << 8) |
      channel(startColor.b, endColor.b, fraction);
    particle.alpha = between(startColor.a, endColor.a, fraction);
    return true;
  }
}

/**
 * Spreads evenly around 0, from -variance to just below variance; without a variance the result is
 * 0.
 */
const around = (variance = 0) => (Math.random() * 2 - 1) * variance;
const draw = ({ base, variance }: Spread) => base + around(variance);
const channel = (start: number, end: number, fraction: number) => Math.round(between(start, end, fraction) * 255);
