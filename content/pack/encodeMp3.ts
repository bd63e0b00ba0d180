import { createMp3Encoder } from 'wasm-media-encoders';
import { SAMPLE_RATE } from '../source';

/** Compresses mono samples. `bitrate` is in kbit/s. */
export async function encodeMp3({
  samples,
  bitrate,
}: {
  samples: Float32Array;
  bitrate: 64 | 96;
}): Promise<Uint8Array> {
  const encoder = await createMp3Encoder();
  encoder.configure({ sampleRate: SAMPLE_RATE, channels: 1, bitrate });
  // The encoder returns views of its own memory, which the next call overwrites.
  return Buffer.concat([Buffer.from(encoder.encode([samples])), Buffer.from(encoder.finalize())]);
}
