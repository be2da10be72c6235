import type { Business } from "../../../../contracts/records/Business.ts";
import { DEFAULT_TIME_ZONE } from "../../time/DEFAULT_TIME_ZONE.ts";

/** The device's zone stands in for one that the business has not named. */
export const getBusinessTimeZone = (business: Pick<Business, "timeZone"> | null | undefined): string =>
  business?.timeZone || readDeviceZone() || DEFAULT_TIME_ZONE;

/** Asked only where it counts: a browser's first look at its languages and zones takes a phone 0.1 s. */
const readDeviceZone = () => Intl.DateTimeFormat().resolvedOptions().timeZone;
