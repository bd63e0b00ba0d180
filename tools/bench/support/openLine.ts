/*
 * Forwards each connection to a local server through two transforms: requests wait for a fixed
 * time, while responses queue for one bandwidth shared by all connections.
 */
import { type AddressInfo, connect, createServer } from 'node:net';
import { Transform } from 'node:stream';

/** Opens a proxy to a local server that limits the total bandwidth of all connections and delays each request. */
export function openLine(port: number, bitsPerSecond: number, latencyMs = 0): Promise<{ port: number; close(): void }> {
  let freeAt = 0;
  const delay = () =>
    new Transform({ transform: (chunk, _encoding, done) => setTimeout(done, latencyMs, null, chunk) });
  const slowDown = () =>
    new Transform({
      transform(chunk: Buffer, _encoding, done) {
        const now = performance.now();
        // `freeAt` is when the line will have sent everything accepted so far, on all connections.
        // 8000 converts bytes to bits and seconds to milliseconds: 10,000 bytes at 1,000,000 bits
        // per second occupy 80 ms.
        freeAt = Math.max(freeAt, now) + (chunk.length * 8000) / bitsPerSecond;
        setTimeout(() => done(null, chunk), freeAt - now);
      },
    });
  const line = createServer((player) => {
    const server = connect(port, 'localhost');
    for (const end of [player, server]) end.on('error', () => end.destroy());
    player.pipe(delay()).pipe(server);
    server.pipe(slowDown()).pipe(player);
  });
  return new Promise((resolve) => {
    line.listen(0, 'localhost', () => {
      resolve({ port: (line.address() as AddressInfo).port, close: () => line.close() });
    });
  });
}
