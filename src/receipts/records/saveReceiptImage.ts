// Takes a picture of a receipt on the screen. It brings the capture library along: load it on demand.
import latinLetters from "@fontsource-variable/inter/files/inter-latin-wght-normal.woff2";
import { toJpeg } from "html-to-image";
import { isNativeRuntime } from "../../core/device/phoneShell.ts";
import { shareOrDownloadFile } from "../../core/device/shareOrDownloadFile.ts";
import { sleep } from "../../core/values/sleep.ts";
import { LETTERS } from "../../shell/start/addTypeface.ts";
import { fetchImageAsDataUrl, inlineImageSource, isOwnImage, loadImage } from "./imageSources.ts";

/** For late layout, in milliseconds. */
const SETTLING_TIME = 300;
/** Takes the place of an image that cannot be had, which would fail the whole picture. */
const CLEAR_PIXEL = "data:image/gif;base64,R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7";

export async function saveReceiptImage(receipt: HTMLElement, imageName?: string): Promise<void> {
  const blob = await captureReceipt(receipt);
  const name = imageName || "receipt";
  await shareOrDownloadFile({
    blob,
    fileName: isNativeRuntime() ? `${name}-${Date.now()}.jpg` : `${name}.jpg`,
    title: imageName || "Receipt",
    dialogTitle: "Save Receipt",
  });
}

async function captureReceipt(receipt: HTMLElement): Promise<Blob> {
  const sources = new Map<HTMLImageElement, string>();
  try {
    for (const image of receipt.querySelectorAll("img")) {
      if (!image.src || isOwnImage(image.src)) continue;
      const inlined = await inlineImageSource(image.src);
      if (!inlined.startsWith("data:")) continue;
      sources.set(image, image.src);
      await loadImage(image, inlined).catch(() => {});
    }
    await waitUntilSettled(receipt);
    const picture = await toJpeg(receipt, {
      backgroundColor: "#ffffff",
      quality: 0.95,
      pixelRatio: 2,
      imagePlaceholder: CLEAR_PIXEL,
      includeQueryParams: true,
      fontEmbedCSS: await describeTypeface(),
      onImageErrorHandler: () => {},
    });
    const [, base64] = picture.split(",");
    if (!base64) throw new Error("Screenshot generation failed - empty result");
    return new Blob([Uint8Array.from(atob(base64), (byte) => byte.charCodeAt(0))], { type: "image/jpeg" });
  } finally {
    for (const [image, source] of sources) image.src = source;
  }
}

/**
 * The capture takes the typefaces of style sheets alone, and ours is added by script. Other letters do not fit into the
 * widths that were measured with it, nor does it into theirs, as long as it has not arrived.
 */
async function describeTypeface(): Promise<string | undefined> {
  // Safari names the range in small letters.
  const isShown = [...document.fonts].some(({ unicodeRange }) => unicodeRange.toUpperCase() === LETTERS);
  const file = isShown ? await fetchImageAsDataUrl(latinLetters) : "";
  return file.startsWith("data:")
    ? `@font-face { font-family: Inter; font-weight: 100 900; src: url(${file}); unicode-range: ${LETTERS}; }`
    : undefined;
}

async function waitUntilSettled(receipt: HTMLElement): Promise<void> {
  receipt.getBoundingClientRect();
  await document.fonts?.ready.catch(() => {});
  for (let frame = 0; frame < 3; frame++) await new Promise(requestAnimationFrame);
  await sleep(SETTLING_TIME);
}
