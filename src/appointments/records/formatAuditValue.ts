/*
 * Puts a booking's change history into words: the value of a changed field and the name of whoever
 * changed it. A value is first brought into text, then the attribute's name decides whether it is
 * formatted as a time, translated, looked up by id or shown as it stands. Names come from the
 * lists and functions the caller hands in, so nothing is fetched here. What cannot be resolved
 * mostly becomes a dash, so one odd entry does not break the display of the others.
 */
import type { TFunction } from "i18next";
import type { Branch } from "../../../contracts/records/Branch.ts";
import type { Member } from "../../../contracts/records/Member.ts";
import type { Service } from "../../../contracts/records/Service.ts";
import { getMemberName } from "../../../rules/getMemberName.ts";
import { logger } from "../../core/logging/logger.ts";
import type { LANGUAGE } from "../../core/texts/LANGUAGE.ts";
import { DATE_FORMAT } from "../../core/time/DATE_FORMAT.ts";
import { DEFAULT_TIME_ZONE } from "../../core/time/DEFAULT_TIME_ZONE.ts";
import { formatTimestamp } from "../../core/time/timeTexts.ts";

/** What it takes to put a booking's history into words. */
export interface AuditLookups {
  t: TFunction;
  timeZone?: string;
  locale?: LANGUAGE;
  branches?: readonly Branch[] | null;
  getMemberById: (userId: string | undefined) => Member | null;
  getServiceById: (serviceId: string) => Service | null;
}

/** The old or the new value of a changed field. The service writes them as texts. */
export function formatAuditValue(
  change: AuditLookups & { attr: string | undefined; value: unknown },
): string {
  const { attr, value, t, timeZone = DEFAULT_TIME_ZONE, locale, branches, getServiceById } = change;
  // Arrays become JSON because nameMembers parses them back. The number 0 becomes "0" and so
  // passes the next check, while null, objects and booleans stay as they are and end as a dash.
  const text =
    typeof value === "number" ? String(value) : Array.isArray(value) ? JSON.stringify(value) : value;
  if (!attr || typeof text !== "string" || text === "") return "-";
  try {
    switch (attr) {
      case "startTime":
      case "endTime": {
        const timestamp = Number.parseInt(text, 10);
        return formatTimestamp({ timestamp, timeZone, locale, format: DATE_FORMAT.FRIENDLY_DATE_TIME });
      }
      case "status":
      case "attendanceStatus":
        // The lookup takes the code as one whole key, so a colon or a dot in it is not read as a
        // namespace or a path.
        return translateCode(t, text);
      case "branch":
        return branches?.find(({ branchId }) => branchId === text)?.name ?? "-";
      case "service":
        // Every id gets its own place, also an unknown one: "s1,s9" with only s1 known as
        // "Haircut" gives "Haircut, -".
        return text
          .split(",")
          .map((serviceId) => getServiceById(serviceId)?.name ?? "-")
          .join(", ");
      case "members":
        return nameMembers(text, change);
      default:
        return text;
    }
  } catch (error) {
    logger.warn("Error formatting audit item value", { error });
    return "-";
  }
}

/**
 * The word "customer" stands where a member's id would be, so it has to be tested before the
 * member lookup.
 */
export const nameAuthor = (updatedBy: string | undefined, { t, getMemberById }: AuditLookups): string =>
  updatedBy === "customer" ? t("Customer") : getMemberName(getMemberById(updatedBy));

/** What has no text shows as it is. */
export const translateCode = (t: TFunction, code: string): string =>
  t(code, { nsSeparator: false, keySeparator: false });

/**
 * Has its own catch, so text that is not a JSON list is shown unchanged instead of reaching the
 * caller's catch and becoming a dash. That covers valid JSON without a map method too, such as a
 * bare number.
 */
function nameMembers(text: string, { getMemberById }: AuditLookups): string {
  try {
    const userIds: string[] = JSON.parse(text);
    return userIds.map((userId) => getMemberName(getMemberById(userId))).join(", ");
  } catch {
    return text;
  }
}
