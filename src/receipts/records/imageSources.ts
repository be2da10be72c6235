// Logos and signatures as data, so that they can go into a picture or a PDF.

const IMAGE_TIMEOUT_MS = 10_000;

/** By address, for as long as the page lives. */
const inlinedImageCache = new Map<string, string>();

/** It needs no other server. */
export const isOwnImage = (address: string): boolean =>
  /^(data:|blob:|\/(?!\/))/.test(address) || address.startsWith(`${location.origin}/`);

/** The address itself when the image cannot be had. */
export async function inlineImageSource(address: string): Promise<string> {
  const fetched = await fetchImageAsDataUrl(address);
  if (fetched.startsWith("data:")) return fetched;
  try {
    const drawn = await imageToPngDataUrl(address);
    inlinedImageCache.set(address, drawn);
    return drawn;
  } catch {
    return address;
  }
}

export async function fetchImageAsDataUrl(address: string): Promise<string> {
  const known = inlinedImageCache.get(address);
  if (known) return known;
  try {
    const signal = AbortSignal.timeout(IMAGE_TIMEOUT_MS);
    const answer = await fetch(address, { mode: "cors", credentials: "omit", signal });
    if (!answer.ok) throw new Error(`Fetch failed: ${answer.status}`);
    const data = await readAsDataUrl(await answer.blob());
    inlinedImageCache.set(address, data);
    return data;
  } catch {
    return address;
  }
}

/** Takes any format that the browser draws. With `longestSide` in px, a larger image is made smaller. */
export async function imageToPngDataUrl(
  address: string,
  longestSide = Number.POSITIVE_INFINITY,
): Promise<string> {
  const image = new Image();
  image.crossOrigin = "anonymous";
  await loadImage(image, address);
  const scale = Math.min(1, longestSide / Math.max(image.naturalWidth, image.naturalHeight));
  const canvas = document.createElement("canvas");
  canvas.width = Math.ceil(image.naturalWidth * scale);
  canvas.height = Math.ceil(image.naturalHeight * scale);
  const context = canvas.getContext("2d");
  if (!context) throw new Error("Could not get canvas context");
  context.imageSmoothingQuality = "high";
  context.drawImage(image, 0, 0, canvas.width, canvas.height);
  return canvas.toDataURL("image/png");
}

export function loadImage(image: HTMLImageElement, source: string): Promise<void> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error(`Image load timeout: ${source}`)), IMAGE_TIMEOUT_MS);
    image.src = source;
    void image
      .decode()
      .then(resolve, (cause) => reject(new Error("Image failed to load", { cause })))
      .finally(() => clearTimeout(timer));
  });
}

function readAsDataUrl(blob: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(blob);
  });
}
