import { create } from "qrcode";

interface QrCodeLooks {
  link: string;
  /** In px of the page. */
  size: number;
  dark: string;
  light: string;
}

/** In px of the page: scanners need it. */
const QUIET_ZONE = 10;

/** People save the code from the page and print it. */
const PICTURE_SCALE = 4;

/** A picture of the code, as an address. */
export function drawQrCode({ link, size, dark, light }: QrCodeLooks): string {
  const { modules } = create(link, { errorCorrectionLevel: "L" });
  const canvas = document.createElement("canvas");
  canvas.width = canvas.height = size * PICTURE_SCALE;
  const context = canvas.getContext("2d");
  if (context === null) throw new Error("This browser cannot draw");

  context.fillStyle = light;
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.fillStyle = dark;
  const dot = Math.floor(((size - 2 * QUIET_ZONE) * PICTURE_SCALE) / modules.size);
  const start = Math.floor((canvas.width - dot * modules.size) / 2);
  for (const [index, isDark] of modules.data.entries()) {
    const row = Math.floor(index / modules.size);
    const column = index % modules.size;
    if (isDark) context.fillRect(start + column * dot, start + row * dot, dot, dot);
  }
  return canvas.toDataURL();
}
