/*
 * Draws SVG pictures and stores them as note images of the first five regulars. The position in
 * PICTURES is the number of the regular, and the value there is how many pictures that one gets.
 */
import { storeFile } from "../../../assets.ts";
import type { RecordStore } from "../../../RecordStore.ts";
import { createRandom } from "../../createRandom.ts";
import { DAY } from "../../localTime.ts";
import { DEMO_BUSINESS_ID } from "../DEMO_BUSINESS.ts";
import { toRegularId } from "../planDay.ts";
import { drawPicture } from "./drawPicture.ts";

/** How many pictures the first regulars have; those of the first one fill more than a page. */
const PICTURES = [34, 3, 1, 5, 2];

export function seedMedia(store: RecordStore, now: number): void {
  for (const [index, count] of PICTURES.entries()) {
    const customerId = toRegularId(index);
    const random = createRandom(`pictures ${customerId}`);
    // A higher number means an older picture: the first is 9 days old, the 34th 34 * 9 = 306 days.
    // The number is also part of the file name, which keeps the names of one customer apart.
    for (let number = 1; number <= count; number += 1) {
      storeFile(store, {
        businessId: DEMO_BUSINESS_ID,
        customerId,
        name: `${customerId}-${number}.svg`,
        content: drawPicture(random),
        fileType: "image/svg+xml",
        filePurpose: "NoteImage",
        at: now - number * 9 * DAY,
      });
    }
  }
}
