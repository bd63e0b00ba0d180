import { isSecret } from '../core/errors/isSecret';
import { ReportStream } from '../core/errors/ReportStream';
import { device } from '../core/platform/device';

/** Also sends us whatever the console is told, until the function that it answers is called. */
export function redirectConsole(): () => void {
  const { log, error } = console;
  const write = (...parts: unknown[]) => {
    // An iPhone takes a long time to write down a page's elements.
    if (device.isIos && parts.some((part) => part instanceof Node)) return;
    const report = new ReportStream('');
    report.data = ['CONSOLE OUTPUT REDIRECT', parts.map((part) => toText(part)).join('\n')];
    report.send({ silent: true });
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

/** An object that holds itself is written as the way to where it was met first. */
function withoutCircles(value: unknown, way: string[] = [], around: object[] = []): unknown {
  if (typeof value !== 'object' || value === null) return value;
  const first = around.indexOf(value);
  if (first >= 0) return `[Circular ${['~', ...way.slice(0, first)].join('.')}]`;
  const copy = (key: string, part: unknown) =>
    isSecret(key) ? '…' : withoutCircles(part, [...way, key], [...around, value]);
  if (Array.isArray(value)) return value.map((part, index) => copy(String(index), part));
  return Object.fromEntries(Object.entries(value).map(([key, part]) => [key, copy(key, part)]));
}
