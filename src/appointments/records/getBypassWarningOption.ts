import type { Branch, BypassWarningOption } from "../../../contracts/records/Branch.ts";

/** Whether a broken scheduling rule is asked about. Older records keep the option at their top. */
export const getBypassWarningOption = (branch: Branch | null | undefined): BypassWarningOption =>
  branch?.schedulingSettings?.bypassWarningOption || branch?.bypassWarningOption || "askEachTime";
