import latinLetters from "@fontsource-variable/inter/files/inter-latin-wght-normal.woff2";
import type { QueryClient } from "@tanstack/react-query";
import { sleep } from "../../core/values/sleep.ts";

/** The weights of the two stand-ins in base.css, which these replace at once. */
const WEIGHTS = ["100 500", "600 900"];

/** Without the hyphen: among figures of equal width its own is as wide as they are, also in "Deep-cleansing". */
export const LETTERS = "U+0-2C, U+2E-10FFFF";

const PAUSE = 1000; // milliseconds

/** Brings the letters of the typeface that the tokens name. Who has no network reads on in the stand-ins. */
export async function addTypeface(client: QueryClient): Promise<void> {
  const file = (await findKept()) ?? (await fetchAfterFirstScreen(client));
  const letters = await file.arrayBuffer();
  const faces = WEIGHTS.map((weight) => new FontFace("Inter", letters, { weight, unicodeRange: LETTERS }));
  await Promise.all(faces.map((face) => face.load()));
  for (const face of faces) document.fonts.add(face);
}

/** By the page worker, which costs no later visit a request. */
const findKept = async () => globalThis.caches?.match(latinLetters);

async function fetchAfterFirstScreen(client: QueryClient): Promise<Response> {
  do await sleep(PAUSE);
  while (client.isFetching() > 0);
  return fetch(latinLetters, { priority: "low" });
}
