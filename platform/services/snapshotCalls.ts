/*
 * Answers three calls about the snapshots of a business: a list of one purpose, a single snapshot
 * with its data, and the making of a customer-financial one. Every handler asks for the reporting
 * right before it touches the store. A snapshot and its dataset are read from two shelves under
 * the same business and snapshot id.
 */
import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type { SnapshotCalls } from "../../contracts/services/SnapshotCalls.ts";
import { MANUAL_SNAPSHOT, SNAPSHOT_PURPOSE } from "../../contracts/snapshots.ts";
import type { Caller } from "../Caller.ts";
import type { ServiceHandlers } from "../defineService.ts";
import { describeCustomerFinances } from "../snapshots/describeCustomerFinances.ts";
import { datasetsOf, keepSnapshot, snapshotsOf } from "../snapshots/snapshotShelves.ts";
import { answerList } from "./answerList.ts";
import { found } from "./found.ts";
import { requireLevel, requireMember } from "./rights.ts";

export const snapshotCalls: ServiceHandlers<SnapshotCalls> = {
  "/business/{businessId}/snapshots": {
    // The purpose is split off from the rest of the body, so it works as a fixed filter beside
    // whatever the caller's own request asks for.
    post({ params: { businessId }, body: { purposeId, ...request }, caller, store }) {
      requireReporting(caller, businessId);
      return answerList(snapshotsOf(store), businessId, request, {
        newestFirst: true,
        searchIn: ["note"],
        always: [{ fields: ["snapshotPurposeId"], operator: "=", value: purposeId }],
      });
    },
  },
  "/business/{businessId}/snapshots/{snapshotId}": {
    get({ params: { businessId, snapshotId }, caller, store }) {
      requireReporting(caller, businessId);
      const snapshot = found(snapshotsOf(store).get(businessId, snapshotId));
      // The dataset is spread last, so its fields win where both have one. If there is none,
      // spreading undefined adds nothing and the bare snapshot is still the answer.
      return { ...snapshot, ...datasetsOf(store).get(businessId, snapshotId) };
    },
  },
  "/business/{businessId}/snapshots/generate/customer-financial": {
    post({ params: { businessId }, body, caller, store, now }) {
      requireReporting(caller, businessId);
      // The clock is read once, so the figures and the snapshot's own date are of the same moment.
      const createdAt = now();
      const s3Data = describeCustomerFinances(store, businessId, createdAt);
      return store.together(() =>
        keepSnapshot(
          store,
          {
            businessId,
            createdAt,
            s3Data,
            note: body?.note,
            createdBy: caller.userId,
            snapshotPurposeId: SNAPSHOT_PURPOSE.CUSTOMERS,
            requestType: MANUAL_SNAPSHOT,
          },
          createdAt,
        ),
      );
    },
  },
};

/** Snapshots are of the whole business, whatever branches there are. */
const requireReporting = (caller: Caller, businessId: string) =>
  requireLevel(requireMember(caller, businessId), "reporting", PERMISSION_LEVEL.VIEW);
