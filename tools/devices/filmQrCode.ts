// Chromium plays a file as its camera. One grey frame with a QR code on it is enough for the scanner.
import { writeFileSync } from "node:fs";
import { create } from "qrcode";

const [WIDTH, HEIGHT, CODE_SIZE] = [640, 480, 360];

/** Writes the film, a .y4m file, blank without a text. The camera reads it anew when it is switched on. */
export function filmQrCode(file: string, text: string | undefined): void {
  const modules = text === undefined ? { size: 1, get: () => 0 } : create(text).modules;
  const step = Math.floor(CODE_SIZE / modules.size);
  const light = Buffer.alloc(WIDTH * HEIGHT, 235);
  const corner = ((HEIGHT - CODE_SIZE) / 2) * WIDTH + (WIDTH - CODE_SIZE) / 2;
  for (let y = 0; y < modules.size * step; y++) {
    for (let x = 0; x < modules.size * step; x++) {
      if (modules.get(Math.floor(y / step), Math.floor(x / step))) light[corner + y * WIDTH + x] = 16;
    }
  }
  const head = Buffer.from(`YUV4MPEG2 W${WIDTH} H${HEIGHT} F10:1 Ip A1:1 C420jpeg\nFRAME\n`);
  writeFileSync(file, Buffer.concat([head, light, Buffer.alloc((WIDTH * HEIGHT) / 2, 128)]));
}

/** For `chromium.launch`. */
export const listCameraArguments = (file: string): string[] => [
  "--use-fake-device-for-media-stream",
  "--use-fake-ui-for-media-stream",
  `--use-file-for-fake-video-capture=${file}`,
];
