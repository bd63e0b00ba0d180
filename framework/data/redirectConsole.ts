import { isSecret } from '../core/errors/isSecret';
import { ReportStream } from '../core/errors/ReportStream';
import { device } from '../core/platform/device';

/** Also sends everything that is written to the console to the server's log. Returns a function that stops it. */
export function redirectConsole(): () => void {
  const { log, error } = console;
  const write = (...parts: unknown[]) => {
    // On iOS, converting a DOM node to text takes very long.
    if (device.isIos && parts.some((part) => part instanceof Node)) return;
    const report = new ReportStream('');
    report.data = ['CONSOLE OUTPUT REDIRECT', parts.map((part) => toText(part)).join('\n')];
    report.send({ silent: true });
    log('sended console 1 messages');
    log(...parts);
  };
  console.log = console.error = write;
  return () => {
    Object.assign(console, { log, error });
  };
}

function toText(value: unknown): string {
  return value instanceof Error ? String(value.stack) : JSON.stringify(withoutCircles(value));
}

/** Replaces circular references by the path to the first occurrence, and hides secret values. */
function withoutCircles(value: unknown, way: string[] = [], around: object[] = []): unknown {
  if (typeof value !== 'object' || value === null) return value;
  const first = around.indexOf(value);
  if (first >= 0) return `[Circular ${['~', ...way.slice(0, first)].join('.')}]`;
  const copy = (key: string, part: unknown) =>
    isSecret(key) ? '…' : withoutCircles(part, [...way, key], [...around, value]);
  if (Array.isArray(value)) return value.map((part, index) => copy(String(index), part));
  return Object.fromEntries(Object.entries(value).map(([key, part]) => [key, copy(key, part)]));
}
