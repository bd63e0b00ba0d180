import type { Pose } from './Pose';
import type { Animation } from './SkeletonModel';

/** An animation on a track, with its successor. */
interface Play {
  animation: Animation;
  loop: boolean;
  /** Seconds since its start. */
  time: number;
  /** True when its last change has been drawn. */
  settled: boolean;
  stopped: boolean;
  next?: Play;
  /** Start time in seconds of the previous animation. */
  start: number;
}

/** Plays animations one after the other on each track. Several tracks play at once; higher ones take precedence. */
export class Tracks {
  onStart?: (name: string, track: number, loop: boolean) => void;
  onComplete?: (name: string, track: number) => void;

  private readonly plays: (Play | undefined)[] = [];

  /** Starts an animation at once and clears the track's queue. */
  set(track: number, animation: Animation, loop: boolean): void {
    this.begin(track, { animation, loop, time: 0, settled: false, stopped: false, start: 0 });
  }

  /**
   * Queues an animation after the last one of the track: `delay` seconds after the start of that one, or, for 0 or
   * less, that long before its end. If this time is over, it starts now.
   */
  add(track: number, animation: Animation, loop: boolean, delay = 0): void {
    let last = this.plays[track];
    if (!last || last.stopped) {
      this.set(track, animation, loop);
      return;
    }
    while (last.next) last = last.next;
    const { duration } = last.animation;
    const end = last.loop && duration > 0 ? duration * (Math.floor(last.time / duration) + 1) : duration;
    const start = Math.max(last.time, delay > 0 ? delay : end + delay);
    last.next = { animation, loop, time: 0, settled: false, stopped: false, start };
  }

  /** Stops a track in its current pose. */
  clear(track: number): void {
    const play = this.plays[track];
    if (!play) return;
    play.stopped = true;
    play.next = undefined;
  }

  /** Advances the time. Returns true when the pose may have changed. */
  advance(seconds: number): boolean {
    let changed = false;
    for (let track = 0; track < this.plays.length; track++) {
      const play = this.plays[track];
      if (!play || play.stopped) continue;
      changed = !play.settled || changed;
      this.advancePlay(track, play, seconds);
    }
    return changed;
  }

  apply(pose: Pose): void {
    for (const play of this.plays) {
      if (!play) continue;
      const { animation, loop, time } = play;
      const { duration, timelines } = animation;
      const place = loop && duration > 0 ? time % duration : Math.min(time, duration);
      for (const timeline of timelines) timeline.apply(pose, place);
    }
  }

  private begin(track: number, play: Play): void {
    while (this.plays.length < track) this.plays.push(undefined);
    this.plays[track] = play;
    this.onStart?.(play.animation.name, track, play.loop);
  }

  private advancePlay(track: number, play: Play, seconds: number): void {
    const { animation, loop, next } = play;
    const before = play.time;
    play.time += seconds;
    const ended = !loop && play.time >= animation.duration;
    play.settled = animation.still || ended;
    const until = next ? Math.min(play.time, next.start) : play.time;
    if (this.completes(animation.duration, loop, before, until)) {
      this.onComplete?.(animation.name, track);
      if (this.plays[track] !== play || play.stopped) return;
    }
    if (!next || play.time < next.start) return;
    const over = play.time - next.start;
    this.begin(track, next);
    if (this.plays[track] === next && over > 0) this.advancePlay(track, next, over);
  }

  /** True when a round ends between the two times. */
  private completes(duration: number, loop: boolean, before: number, until: number): boolean {
    if (duration === 0) return before === 0 && until > 0;
    if (!loop) return before < duration && until >= duration;
    return Math.floor(until / duration) > Math.floor(before / duration);
  }
}
