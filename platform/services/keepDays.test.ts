import { fromAbsolute, parseDateTime } from "@internationalized/date";
import { afterAll, expect, test } from "vitest";
import type { BusinessService } from "../../contracts/services/BusinessService.ts";
import { createPlatform } from "../createPlatform.ts";
import { openClient } from "../openClient.ts";
import { shelfOf } from "../shelfOf.ts";

const platform = createPlatform();
afterAll(() => platform.close());

const businessId = "seri-melati";
const START_ZONE = "Asia/Kuala_Lumpur";
const at = (clock: string) => parseDateTime(clock).toDate(START_ZONE).getTime() / 1000;

test.for(["Asia/Jakarta", "America/New_York", "Asia/Tokyo"])(
  "in %s all days are the same",
  async (timeZone) => {
    const { store } = platform;
    // The older one was born while Malaysia's clocks stood half an hour earlier.
    const [first, last, bought] = [at("2026-06-01T00:00"), at("2026-06-30T00:00"), at("2026-05-05T00:30")];
    const validity = { type: "exact-date", fixedStart: first, fixedEnd: last } as const;
    const voucher = { voucherId: "v", name: "10% off", type: "item-discount", validity } as const;
    const credit = { customerCreditId: "p", validFrom: bought, expiredAt: last };
    const held = { customerVoucherId: "h", voucher, count: 1, ori_count: 1, validFrom: first, expiredAt: 0 };
    const customers = shelfOf(store, "customers");
    for (const [customerId, day] of [
      ["old", "1975-03-09"],
      ["young", "1990-12-31"],
    ] as const) {
      const birthday = at(`${day}T00:00`);
      customers.put(businessId, customerId, { customerId, birthday, credits: [credit], vouchers: [held] });
    }
    shelfOf(store, "bookings").put(businessId, "b", {
      bookingId: "b",
      startTime: bought,
      customers: [{ birthday: at("1990-12-31T00:00") }],
    });

    const save = (zone: string) =>
      openClient<BusinessService>(platform, "business", "owner").PATCH("/business/{businessId}", {
        params: { path: { businessId } },
        body: { timeZone: zone },
      });
    await save(timeZone);
    // A save whose answer was lost is sent again.
    await save(timeZone);
    const read = (time?: number | null) =>
      fromAbsolute((time ?? 0) * 1000, timeZone)
        .toString()
        .slice(0, 16);
    const [old, young] = ["old", "young"].map((id) => customers.get(businessId, id));
    expect([read(old?.birthday), read(young?.birthday)]).toEqual(["1975-03-09T00:00", "1990-12-31T00:00"]);
    expect(young?.credits?.map(({ validFrom, expiredAt }) => [validFrom, read(expiredAt)])).toEqual([
      [bought, "2026-06-30T00:00"],
    ]);
    const [kept] = young?.vouchers ?? [];
    expect([read(kept?.validFrom), kept?.expiredAt]).toEqual(["2026-06-01T00:00", 0]);
    expect(read(kept?.voucher.validity?.fixedEnd)).toBe("2026-06-30T00:00");
    const booking = shelfOf(store, "bookings").get(businessId, "b");
    expect([booking?.startTime, read(booking?.customers?.[0]?.birthday)]).toEqual([
      bought,
      "1990-12-31T00:00",
    ]);
    await save(START_ZONE);
  },
);
