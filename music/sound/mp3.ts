import { createMp3Encoder } from "wasm-media-encoders";
import { RATE, type Sound } from "./filter";

/** Below this the encoder lowers the sampling rate, and the cymbals go. */
const KBITS = 112;
const FRAME = 1152;
/** Samples that the encoder puts before the first one. */
const DELAY = 576;

/** At a constant rate; its first frame tells players how much is padding, so that lengths are exact and loops close. */
export async function toMp3(left: Sound, right: Sound) {
  const encoder = await createMp3Encoder();
  encoder.configure({ sampleRate: RATE, channels: 2, bitrate: KBITS });
  const pieces: Buffer[] = [];
  for (let at = 0; at < left.length; at += 10 * FRAME) {
    const piece = [left, right].map((side) => side.subarray(at, at + 10 * FRAME));
    pieces.push(Buffer.from(encoder.encode(piece as [Sound, Sound]))); // copied: the encoder uses its memory again
  }
  pieces.push(Buffer.from(encoder.finalize()));
  const data = Buffer.concat(pieces);
  return Buffer.concat([infoFrame(data, left.length), data]);
}

function infoFrame(data: Buffer, samples: number) {
  const bytes = Math.floor((144 * KBITS * 1000) / RATE);
  let frames = 0;
  for (let at = 0; at + 4 <= data.length && data[at] === 255; frames++)
    at += bytes + ((data[at + 2] >> 1) & 1);
  const info = Buffer.alloc(bytes);
  data.copy(info, 0, 0, 4);
  info[2] &= 253;
  info.write("Info", 36);
  info.writeUInt32BE(15, 40);
  info.writeUInt32BE(frames, 44);
  info.writeUInt32BE(data.length + bytes, 48);
  for (let percent = 0; percent < 100; percent++) info[52 + percent] = Math.floor(percent * 2.56);
  info.write("LAME3.100", 156);
  const padding = Math.min(4095, frames * FRAME - DELAY - samples);
  info.writeUIntBE((DELAY << 12) | padding, 177, 3);
  return info;
}
