/** Returns a script that makes the page's clocks and timers run `speed` times as fast, even while it is closed. */
export function hurryTime(speed: number): string {
  return `{
    const { setTimeout, setInterval, requestAnimationFrame, performance, Date } = globalThis;
    const readWall = Date.now.bind(Date);
    const readFrames = performance.now.bind(performance);
    Date.now = () => readWall() + (readWall() - ${Date.now()}) * ${speed - 1};
    performance.now = () => readFrames() * ${speed};
    globalThis.setTimeout = (run, wait = 0, ...values) => setTimeout(run, wait / ${speed}, ...values);
    globalThis.setInterval = (run, wait = 0, ...values) => setInterval(run, wait / ${speed}, ...values);
    globalThis.requestAnimationFrame = (run) => requestAnimationFrame((now) => run(now * ${speed}));
  }`;
}
