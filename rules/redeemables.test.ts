import { expect, test } from "vitest";
import { byFirstUse } from "./redeemables.ts";

const at = (time: string) => Date.parse(`${time}+08:00`) / 1000;

test("a sale leaves next month's package alone while another one counts, and takes first what ends first", () => {
  const packages = {
    "for next month": { validFrom: at("2027-01-01T00:00"), expiredAt: at("2027-01-31T00:00") },
    "ended yesterday": { expiredAt: at("2026-12-30T23:59") },
    "never ends": { hasExpiryDate: false, expiredAt: at("2026-12-01T00:00") },
    "ends in spring": { expiredAt: at("2027-04-01T00:00") },
    "ended this morning": { expiredAt: at("2026-12-31T00:00") },
  };
  const compare = byFirstUse({ now: at("2026-12-31T23:59"), timeZone: "Asia/Kuala_Lumpur" });
  const ordered = Object.entries(packages).sort(([, one], [, other]) => compare(one, other));
  expect(ordered.map(([name]) => name)).toEqual([
    "ended this morning",
    "ends in spring",
    "never ends",
    "ended yesterday",
    "for next month",
  ]);
});
