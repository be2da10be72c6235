import { readFileSync } from "node:fs";
import { publish } from "../../broadcasts.ts";
import type { RecordStore } from "../../RecordStore.ts";
import { HOUR } from "../localTime.ts";
import { NEWS } from "./NEWS.ts";

/** The business has read all but the `unread` newest. */
export function seedNews(store: RecordStore, businessId: string, now: number, unread: number): void {
  for (const [index, { hoursAgo, picture, ...broadcast }] of NEWS.entries()) {
    const startsAt = now - hoursAgo * HOUR;
    publish(store, businessId, {
      ...broadcast,
      imageUrls: picture ? [toAddress(picture)] : [],
      createdAt: startsAt,
      startsAt,
      ...(index >= unread && { viewed: true, viewedAt: startsAt + HOUR }),
    });
  }
}

/** The picture itself, so that nobody has to serve it. */
function toAddress(picture: string): string {
  const file = readFileSync(new URL(picture, import.meta.url), "base64");
  return `data:image/svg+xml;base64,${file}`;
}
