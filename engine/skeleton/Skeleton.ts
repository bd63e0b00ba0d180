import { Container } from 'pixi.js';
import { engineHooks } from '../hooks';
import { Node } from '../nodes/Node';
import { findFrame } from '../textures/findFrame';
import type { SpriteFrame } from '../textures/SpriteFrame';
import { beat } from '../time/beat';
import { BoneMatrices } from './BoneMatrices';
import { DebugLines } from './DebugLines';
import { BONE, Pose } from './Pose';
import { readSkeleton } from './readSkeleton';
import type { SkeletonFile } from './SkeletonFile';
import type { Animation, SkeletonModel, Skin } from './SkeletonModel';
import { SlotSprite } from './SlotSprite';
import { Tracks } from './Tracks';

export interface SkeletonOptions {
  /** Scale of the drawing, multiplied with the node's own scale. */
  scale?: number;
  /** Name of the file for reports. */
  name?: string;
}

/**
 * A skeletal animation: a character, a living unit or an effect. It has no size; its origin is the node's position.
 * Frames in which nothing moves or nothing is visible cost almost nothing.
 */
export class Skeleton extends Node {
  /** Called at the start of every animation. */
  onStart?: (name: string, track: number) => void;
  /** Called at the end of every animation, and of every round of a looping one. */
  onComplete?: (name: string, track: number) => void;
  /** Speed factor: 2 plays twice as fast. */
  timeScale = 1;
  /** True for scenery, which is updated less often (see `beat`). */
  isScenery = false;

  private readonly model: SkeletonModel;
  private readonly tracks = new Tracks();
  private readonly pose: Pose;
  private readonly matrices: BoneMatrices;
  private readonly slots: readonly SlotSprite[];
  private readonly drawnOrder: Uint16Array;
  private skin: Skin | undefined;
  private turn = 0;
  private lines?: DebugLines;

  /** The last pose of the previous animation, blended with the current one. */
  private former?: Pose;
  private readonly mix: number;
  private mixed = Number.POSITIVE_INFINITY;
  private drawn = false;
  private outdated = true;
  /** Seconds since the last update. */
  private waiting = 0;

  /**
   * @param file The loaded animation file. An invalid one is reported and shows nothing.
   * @param frames Returns the frame for an attachment's name. A missing one is reported.
   */
  constructor(
    file: SkeletonFile,
    frames: (image: string) => SpriteFrame | undefined,
    { scale = 1, name = '' }: SkeletonOptions = {},
  ) {
    super(new Container());
    this.name = name;
    this.model = readOrReport(file, name);
    const { rest, parents, slots, mix } = this.model;
    this.mix = mix;
    this.pose = new Pose(parents.length, slots.length);
    this.matrices = new BoneMatrices(parents, scale);
    this.drawnOrder = new Pose(0, slots.length).order;
    const textureOf = (image: string) => (frames(image) ?? findFrame(image)).texture;
    this.slots = slots.map(({ glows }) => new SlotSprite(textureOf, glows));
    for (const { view } of this.slots) this.ownView!.addChild(view);
    this.pose.copy(rest);
    this.tracks.onStart = (started, track, loop) => {
      // Looping animations are treated as scenery: a lower frame rate isn't noticed.
      if (loop) this.isScenery = true;
      this.keepFormerPose();
      this.onStart?.(started, track);
    };
    this.tracks.onComplete = (ended, track) => this.onComplete?.(ended, track);
    this.scheduleUpdate();
  }

  findAnimation(name: string): Animation | undefined {
    return this.model.animations.get(name);
  }

  /** Starts an animation at once. An unknown name is ignored. */
  setAnimation(track: number, name: string, loop: boolean): void {
    const animation = this.findAnimation(name);
    if (!animation) return;
    this.tracks.set(track, animation, loop);
    this.draw();
  }
  /** Queues an animation after the last one of the track. A negative delay starts it before the end of that one. */
  addAnimation(track: number, name: string, loop: boolean, delay = 0): void {
    const animation = this.findAnimation(name);
    if (animation) this.tracks.add(track, animation, loop, delay);
  }
  /** Stops a track in its current pose. */
  clearTrack(track: number): void {
    this.tracks.clear(track);
  }

  /** Selects a skin. Attachments that it lacks are taken from the default skin. */
  setSkin(name: string): void {
    this.skin = this.model.skins.get(name);
    this.outdated = true;
  }
  /** Rotates the root bone by some degrees, anticlockwise. */
  setRootRotation(degrees: number): void {
    this.turn = degrees;
    this.outdated = true;
  }
  /** Returns how far the animation has moved the root bone, and with it the whole figure, in this node's units. */
  getRootShift(axis: 'x' | 'y'): number {
    const { pose, model, matrices } = this;
    return (pose.bones[BONE[axis]]! - model.rest.bones[BONE[axis]]!) * matrices.size;
  }
  /** Draws the bones, or frames around the visible attachments, above the skeleton. */
  setDebugLines({ bones, slots }: { bones: boolean; slots: boolean }): void {
    this.lines?.destroy();
    this.lines = bones || slots ? new DebugLines(this.ownView!, { bones, slots }) : undefined;
    this.outdated = true;
  }

  override update(seconds: number): void {
    this.waiting += seconds * this.timeScale;
    if (this.isScenery && !beat.isNow) return;
    const time = this.waiting;
    this.waiting = 0;
    if (this.mixed < this.mix) {
      this.mixed += time;
      this.outdated = true;
    }
    if (this.tracks.advance(time)) this.outdated = true;
    if (this.outdated && this.wasDisplayed && (!this.isScenery || beat.isStrong || this.wasInSight)) this.draw();
  }

  /** Stores the pose for blending, unless the skeleton was invisible. */
  private keepFormerPose(): void {
    if (!this.drawn || !this.wasDisplayed || this.mix <= 0) return;
    this.former ??= new Pose(this.model.parents.length, this.slots.length);
    this.former.copy(this.pose);
    this.mixed = 0;
  }

  private draw(): void {
    const { pose, model, matrices, former, mix, mixed } = this;
    pose.copy(model.rest);
    this.tracks.apply(pose);
    if (former && mixed < mix) pose.lean(former, 1 - mixed / mix);
    matrices.follow(pose, this.turn);
    const standard = model.skins.get('default');
    let reordered = false;
    for (let slot = 0; slot < this.slots.length; slot++) {
      const name = pose.attachments[slot];
      const attachment = name === undefined ? undefined : (this.skin?.[slot]?.get(name) ?? standard?.[slot]?.get(name));
      const sprite = this.slots[slot]!;
      if (sprite.show(attachment)) reordered = true;
      sprite.follow(matrices.values, model.slots[slot]!.bone, pose.colors, slot * 4);
      if (this.drawnOrder[slot] !== pose.order[slot]) reordered = true;
    }
    if (reordered) this.reorder();
    this.lines?.follow(matrices.values, this.slots);
    this.drawn = true;
    this.outdated = false;
  }

  private reorder(): void {
    this.drawnOrder.set(this.pose.order);
    this.ownView!.removeChildren();
    for (const slot of this.drawnOrder) this.ownView!.addChild(this.slots[slot]!.view);
    this.lines?.raise();
  }
}

const nothing: SkeletonFile = { bones: [{ name: 'root' }] };
const reported = new Set<string>();

function readOrReport(file: SkeletonFile, name: string): SkeletonModel {
  try {
    return readSkeleton(file);
  } catch (error) {
    const message = `Skeleton ${name}: invalid animation file: ${(error as Error).message}`;
    if (!reported.has(message)) engineHooks.report(new Error(message));
    reported.add(message);
    return readSkeleton(nothing);
  }
}
