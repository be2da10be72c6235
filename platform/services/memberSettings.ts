// One member's own settings documents. The link to a Google calendar is finished here, as if Google had agreed.

import type { SettingsDocument } from "../../contracts/records/SettingsDocument.ts";
import type { PlatformTools } from "../defineService.ts";
import { shelfOf } from "../shelfOf.ts";

interface Address {
  businessId: string;
  userId: string;
  settingId: string;
}

type Tools = Pick<PlatformTools, "store" | "now">;

/**
 * Compared with a difference of two now() readings, so both count in seconds.
 */
const CONNECTING_SECONDS = 3;

/**
 * Reading can also write: there is no timer, so the first read after the wait completes the link
 * and stores it. Saved at 100, it is still returned as activating at 102 and becomes active at
 * 103.
 */
export function readMemberSetting({ store, now }: Tools, address: Address): SettingsDocument | undefined {
  const shelf = shelfOf(store, "memberSettings");
  const stored = shelf.get(scopeOf(address), address.settingId);
  // Without lastUpdatedAt the difference is NaN, the comparison fails, and the link completes at
  // once.
  if (!stored || !isConnecting(stored) || now() - Number(stored.lastUpdatedAt) < CONNECTING_SECONDS)
    return stored;
  return shelf.put(scopeOf(address), address.settingId, {
    ...stored,
    connectionStatus: "active",
    connectedEmailAddress: shelfOf(store, "members").get(address.businessId, address.userId)?.userEmail,
    tempCode: undefined,
    lastUpdatedAt: now(),
  });
}

export function writeMemberSetting({ store, now }: Tools, address: Address, body: SettingsDocument) {
  // The address comes last, so ids in the body cannot move the document to another member.
  const sent = { ...body, ...address };
  // Each save that is still activating restarts the wait.
  const document = isConnecting(sent) ? { ...sent, lastUpdatedAt: now() } : sent;
  return shelfOf(store, "memberSettings").put(scopeOf(address), address.settingId, document);
}

const scopeOf = ({ businessId, userId }: Address) => `${businessId}|${userId}`;

const isConnecting = ({ settingId, connectionStatus }: SettingsDocument) =>
  settingId === "GGLE_INT" && connectionStatus === "activating";
