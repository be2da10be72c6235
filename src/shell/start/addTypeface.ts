import latinLetters from "@fontsource-variable/inter/files/inter-latin-wght-normal.woff2";
import type { QueryClient } from "@tanstack/react-query";
import { sleep } from "../../core/values/sleep.ts";

/** The weights of the two stand-ins in base.css, which these replace at once. */
const WEIGHTS = ["100 500", "600 900"];

/** Without the hyphen: among figures of equal width its own is as wide as they are, also in "Deep-cleansing". */
export const LETTERS = "U+0-2C, U+2E-10FFFF";

const PAUSE = 1000; // milliseconds

let keptTypeface: Promise<boolean> | undefined;

/** At the start, before there is any text to draw. Answers whether the page worker had kept the file. */
export function addKeptTypeface(): Promise<boolean> {
  keptTypeface ??= findKept().catch(() => false);
  return keptTypeface;
}

async function findKept(): Promise<boolean> {
  const file = await globalThis.caches?.match(latinLetters);
  if (file) await addLetters(file);
  return file !== undefined;
}

/** Brings the letters of the typeface that the tokens name. Who has no network reads on in the stand-ins. */
export async function addTypeface(client: QueryClient): Promise<void> {
  if (!(await addKeptTypeface())) await addLetters(await fetchAfterFirstScreen(client));
}

async function addLetters(file: Response): Promise<void> {
  const letters = await file.arrayBuffer();
  const faces = WEIGHTS.map((weight) => new FontFace("Inter", letters, { weight, unicodeRange: LETTERS }));
  await Promise.all(faces.map((face) => face.load()));
  for (const face of faces) document.fonts.add(face);
}

async function fetchAfterFirstScreen(client: QueryClient): Promise<Response> {
  do await sleep(PAUSE);
  while (client.isFetching() > 0);
  return fetch(latinLetters, { priority: "low" });
}
