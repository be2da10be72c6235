// The tip of the day, and the device's copy of all tips for when the service does not answer.
import type { Tip } from "../../../contracts/records/Broadcast.ts";
import { readLocalItem, writeLocalItem } from "../../core/storage/localItems.ts";

const CACHE_KEY = "orvella-tips-cache";
const DAY = 86_400;
const KEPT_FOR = 7 * DAY;

/** An answered list counts even when it is empty. The next tip comes at midnight UTC. */
export function chooseDailyTip(answered: readonly Tip[] | undefined, now: number): Tip | undefined {
  const tips = answered ?? readKeptTips(now);
  return tips[Math.floor(now / DAY) % tips.length];
}

export function keepTips(tips: readonly Tip[] | undefined, now: number): void {
  try {
    if (tips?.length) writeLocalItem(CACHE_KEY, JSON.stringify({ tips, cachedAt: now }));
  } catch {
    // Not worth a word to anybody.
  }
}

function readKeptTips(now: number): Tip[] {
  try {
    const { tips, cachedAt } = JSON.parse(readLocalItem(CACHE_KEY) ?? "");
    return Array.isArray(tips) && typeof cachedAt === "number" && now - cachedAt <= KEPT_FOR ? tips : [];
  } catch {
    return [];
  }
}
