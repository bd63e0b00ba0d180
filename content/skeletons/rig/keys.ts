/** One or two numbers, or a word, at some second. It may hold until the next key or go there in a straight line. */
export interface Key<V> {
  time: number;
  value: V;
  way?: 'hold' | 'line';
}

/**
 * How a property changes in a movement: its keys as "second:value" ("0:0 0.4:34 2.8:0", pairs as "0:1,1 0.3:1.1,0.9"),
 * or how to make them for a movement of some length. A value followed by "=" holds until the next key, one followed
 * by "/" goes there in a straight line; all others flow.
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
