// Which level of access a right gives, for a whole page and for the data on it.
import { PERMISSION_KEY, PERMISSION_LEVEL, type Permissions } from "../../../contracts/permissions.ts";
import type { EvaluatedPermission } from "./EvaluatedPermission.ts";
import type { RESOURCE_TYPE } from "./RESOURCE_TYPE.ts";

const { NO_ACCESS, VIEW, DELETE } = PERMISSION_LEVEL;

/** Without a key the page is open to everybody. */
export function findPageLevel(
  key: PERMISSION_KEY | undefined,
  { isOrgAdmin, isBranchAdmin, permissions }: EvaluatedPermission,
): PERMISSION_LEVEL {
  const levelOf = (name: PERMISSION_KEY) => readLevel(permissions, name);
  switch (key) {
    case undefined:
    case PERMISSION_KEY.help:
      return DELETE;
    case PERMISSION_KEY.org_settings:
      return allOrNothing(isOrgAdmin);
    case PERMISSION_KEY.branch_settings:
      return allOrNothing(isBranchAdmin);
    case PERMISSION_KEY.report_daily_view:
      return allOrNothing(levelOf(key) > NO_ACCESS || levelOf(PERMISSION_KEY.reporting) >= VIEW);
    case PERMISSION_KEY.booking_all:
      return higherOf(levelOf(key), levelOf(PERMISSION_KEY.booking_self));
    case PERMISSION_KEY.payment:
      return higherOf(levelOf(key), levelOf(PERMISSION_KEY.payment_self));
    default:
      return levelOf(key);
  }
}

/** Administrators of the organisation or the branch may do everything with its data. */
export function findDataLevel(
  resourceType: RESOURCE_TYPE | undefined,
  { isOrgAdmin, isBranchAdmin, permissions }: EvaluatedPermission,
): PERMISSION_LEVEL {
  return isOrgAdmin || isBranchAdmin ? DELETE : readLevel(permissions, resourceType);
}

/** A switch is everything or nothing. */
function readLevel(permissions: Permissions | null, key = ""): PERMISSION_LEVEL {
  const values: Record<string, Permissions[keyof Permissions]> = { ...permissions };
  const value = values[key];
  if (typeof value === "object") return allOrNothing(value.view_comms_value);
  return typeof value === "number" ? value : allOrNothing(value === true);
}

const allOrNothing = (isAllowed: boolean) => (isAllowed ? DELETE : NO_ACCESS);

const higherOf = (one: PERMISSION_LEVEL, other: PERMISSION_LEVEL) => (one > other ? one : other);
