/**
 * A value at some second: one or two numbers, or a word. `way` says how it changes until the next key; by default
 * smoothly.
 */
export interface Key<V> {
  time: number;
  value: V;
  way?: 'hold' | 'line';
}

/**
 * The changes of a property during an animation, as text or as a function of the animation's length. The text contains
 * "second:value" for each key: "0:0 0.4:34 2.8:0", with pairs "0:1,1 0.3:1.1,0.9". A value followed by "=" stays until
 * the next key; one followed by "/" changes linearly; others change smoothly.
 */
export type Course<V> = string | ((seconds: number) => readonly Key<V>[]);

export function keysOf<V>(course: Course<V>, seconds: number, read: (text: string) => V): readonly Key<V>[] {
  if (typeof course === 'function') return course(seconds);
  return course.split(' ').map((key) => {
    const [, time, value, way] = key.match(/^([\d.]+):(.*?)([=/]?)$/) ?? [];
    if (time === undefined) throw new Error(`"${key}" in "${course}" is no key`);
    return { time: Number(time), value: read(value!), way: way === '=' ? 'hold' : way === '/' ? 'line' : undefined };
  });
}
