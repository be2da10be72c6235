/*
 * Fills the file library and the audit log of both businesses. The busy business gets them in bulk
 * from loop numbers alone, without random values, and a storage quota that is measured by its
 * pictures.
 */
import type { AuditActionKey } from "../../../contracts/audit.ts";
import { quotasOf, storeFile } from "../../assets.ts";
import { fillAuditLog } from "../../audit/auditLog.ts";
import type { RecordStore } from "../../RecordStore.ts";
import { seedAuditLog } from "../demo/tools/seedAuditLog.ts";
import { seedFiles } from "../demo/tools/seedFiles.ts";
import type { AreaSeeds } from "./AreaSeeds.ts";

export const TOOL_SEEDS: AreaSeeds = {
  demo: { library: seedFiles, "audit log": seedAuditLog },
  busy: { library: seedBusyFiles, "audit log": seedBusyAuditLog },
};

const businessId = "busy";
const ENTRIES = 20_000;
const FILES = 3_000;
const HOUR = 3600;
const ACTIONS: AuditActionKey[] = ["customer.update", "customer.note.add", "customer.create"];

function seedBusyAuditLog(store: RecordStore, now: number): void {
  // The newest entry comes first, and each next one is about 252 seconds older, so the 20,000
  // reach back some 58 days. Members repeat every 24 entries and actions every 3, so a member
  // always does the same action: member-1 only has "customer.update".
  const entries = Array.from({ length: ENTRIES }, (_, index) => ({
    userId: `member-${(index % 24) + 1}`,
    actionKey: ACTIONS[index % ACTIONS.length],
    resourceId: `customer-${index + 1}`,
    resourceLabel: `Customer ${index + 1}`,
    timestamp: now - Math.floor(index * 0.07 * HOUR),
  }));
  fillAuditLog(store, businessId, entries);
}

function seedBusyFiles(store: RecordStore, now: number): void {
  // One small drawing serves for all files. It is plain ASCII, so its length is also its size in
  // bytes, on which the quota relies.
  const content = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 4 3"><path fill="#8d7a9e" d="M0 0h4v3H0z"/></svg>`;
  for (let number = 1; number <= FILES; number += 1) {
    // One file an hour, so picture-1 is the newest and picture-3000 is 125 days old.
    storeFile(store, {
      businessId,
      content,
      fileType: "image/svg+xml",
      filePurpose: "ServiceImage",
      name: `picture-${number}.svg`,
      at: now - number * HOUR,
    });
  }
  // With 1.25 times their total size as the limit, these pictures take up 80% of the quota.
  quotasOf(store).put(businessId, businessId, { maxBytes: FILES * content.length * 1.25 });
}
