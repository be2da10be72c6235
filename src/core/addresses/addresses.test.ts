/*
 * Pins down the exact strings and filter tokens that the link builders return. One test sends each
 * address in ROUTES through React Router's matching, a table compares built links with their full
 * text, and the last test checks the appointments table's filter, which depends on the clock and
 * the business's time zone. Only that last test fakes the time, and the hook after each test puts
 * the real clock back.
 */
import { matchRoutes } from "react-router";
import { afterEach, expect, test, vi } from "vitest";
import {
  buildAppointmentDetailsLink,
  buildCreateAppointmentLink,
  buildCreateAppointmentLinkForCustomer,
  buildManageBookingLink,
} from "./appointmentLinks.ts";
import { getBranchSettingsLink } from "./branchSettingsLinks.ts";
import {
  buildCatalogueDetailsLink,
  buildCatalogueListLink,
  buildCommissionPatternDetailsLink,
} from "./catalogueLinks.ts";
import {
  buildCustomerCreditsLink,
  buildCustomerDetailsLink,
  buildCustomerRedeemableCreateLink,
  buildCustomerRedeemableDetailsLink,
  buildCustomerVouchersLink,
} from "./customerLinks.ts";
import { buildAppointmentsTableNavigation, buildPaymentsListLink } from "./quickViews.ts";
import { ROUTES } from "./ROUTES.ts";
import { buildDataMigrationUploadLink, buildHelpArticleLink } from "./recordLinks.ts";

// Runs after a failed test too, so a frozen clock can't leak into the next one. `void` drops the
// return value, which Vitest would otherwise receive from the hook.
afterEach(() => void vi.useRealTimers());

test("every screen is found under its own address, though some addresses resemble each other", () => {
  const pages = Object.values(ROUTES).map((path) => ({ path }));
  // `matchRoutes` gives null when nothing fits, hence the optional steps; the result is then
  // undefined and the comparison fails.
  const findPage = (address: string) => matchRoutes(pages, address)?.[0]?.route.path;
  // Each parameter becomes a plain segment, so `/a/:id/b` is looked up as `/a/B1/b`. Two addresses
  // that differ only in a parameter's name would both find the same page, and one of them would
  // fail here.
  for (const path of Object.values(ROUTES)) expect(findPage(path.replaceAll(/:\w+/g, "B1"))).toBe(path);
});

// The builders run while the table is set up, before any row is tested, so one that throws stops
// the whole file. The rows hold the edge cases: `$&` must enter a path literally although
// `replace` gives it a meaning, a missing customer id becomes `-`, a blank branch id leaves the
// segment empty, and a `createdFrom` of 0 still reaches the query.
test.each([
  [buildCustomerDetailsLink("b|c$&"), "/customers/details/b|c$&"],
  [buildCustomerDetailsLink(), "/customers/details/-"],
  [buildCustomerCreditsLink({ customerId: "c1" }), "/customers/details/c1/redeemable/credits"],
  [
    buildCustomerVouchersLink({ recentlyDeletedCustomerVoucherId: "b|v" }),
    "/customers/details/-/redeemable/vouchers?recentlyDeletedCustomerVoucherId=b%7Cv",
  ],
  [
    buildCustomerRedeemableDetailsLink({ redeemablesType: "credits", customerId: "c1", creditId: "r1" }),
    "/customers/details/c1/redeemable/credits/details/r1",
  ],
  [
    buildCustomerRedeemableCreateLink({ redeemablesType: "vouchers", customerId: "c1" }),
    "/customers/details/c1/redeemable/vouchers/details/create",
  ],
  [buildCatalogueListLink("Bundle"), "/catalogues/services"],
  [buildCatalogueDetailsLink({ type: "Bundle", id: "x" }), ""],
  [buildCatalogueDetailsLink({ type: "Voucher", id: "v1" }), "/catalogues/vouchers/details/v1"],
  [buildCommissionPatternDetailsLink(), "/catalogues/commissionPattern/details/"],
  [buildDataMigrationUploadLink("other", "customers"), "/tools/upload/other/customers"],
  [buildHelpArticleLink({ slug: "refunds" }), "/helps/articles/refunds/en"],
  [buildHelpArticleLink({ slug: "refunds", locale: "ms-MY" }), "/helps/articles/refunds/ms"],
  [
    buildAppointmentDetailsLink({ id: "b1", type: "Blocker", recurring: true }),
    "/appointments/b1/details/?type=blocker&recurring=true",
  ],
  [buildAppointmentDetailsLink({ id: "b1", customerId: "c1" }), "/appointments/b1/details?customerId=c1"],
  [buildCreateAppointmentLink(), "/appointments/create?type=Appointment"],
  [buildCreateAppointmentLinkForCustomer(), "/appointments/create"],
  [
    buildManageBookingLink({ bookingId: "b1", businessShortcode: "glow" }),
    "https://book.orvella.example/manage?bookingId=glow|b1",
  ],
  [getBranchSettingsLink("bookings", " b 1"), "/settings/bookings/ b 1"],
  [getBranchSettingsLink("bookings", "  "), "/settings/bookings/"],
  [getBranchSettingsLink("branchDetails", ":branchId"), "/settings/branch/details/"],
  [buildPaymentsListLink(), "/transactions/payments?"],
  [
    buildPaymentsListLink({ filterProps: { customerId: "c1", customerName: "Mei & Co" } }),
    "/transactions/payments?customerId=c1&customerName=Mei+%26+Co",
  ],
  [
    buildPaymentsListLink({
      view: "special-cases",
      customViewProps: { createdFrom: 0, createdAtDateRange: "2024-05-01,2024-05-31" },
    }),
    "/transactions/payments?lastUpdatedAt=T_1M&status=PENDING&createdFrom=0&createdAt=2024-05-01%2C2024-05-31",
  ],
])("a link leads to %s", (link, expected) => {
  // Compares whole strings, so the order of query parameters and a trailing `?` count as well.
  expect(link).toBe(expected);
});

test("the appointments table opens with a filter of the business's own days", () => {
  vi.useFakeTimers({ now: Date.parse("2024-05-15T16:30Z") });
  const open = (...given: Parameters<typeof buildAppointmentsTableNavigation>) =>
    buildAppointmentsTableNavigation(...given).state.filterIntent.tokens;
  // Tokens carry seconds while `Date.now()` gives milliseconds. The clock stands still, so this
  // equals the time the builder sees.
  const now = Date.now() / 1000;

  // Midnight has passed in Kuala Lumpur, and not yet in Bangkok.
  expect(open({ view: "today" }, "Asia/Kuala_Lumpur")).toEqual([
    { propertyKey: "startTime", operator: "=", value: Date.parse("2024-05-16T00:00+08:00") / 1000 },
    { propertyKey: "status", operator: ":", value: "CONFIRMED" },
    { propertyKey: "type", operator: ":", value: "Appointment" },
  ]);
  // At 16:30 UTC it is 00:30 on 16 May at +08:00 but 23:30 on 15 May at +07:00, so the same
  // instant gives two different days.
  expect(open({ view: "today" }, "Asia/Bangkok")[0]?.value).toBe(Date.parse("2024-05-15T00:00+07:00") / 1000);

  // The 0 is deliberate: a check for truthiness would lose that limit. The view's own tokens come
  // first, then these limits, then the customer.
  const customViewProps = { createdTo: 5, startTo: 0 };
  expect(
    open(
      { view: "special-cases", customViewProps, filterProps: { customerId: "c1", customerName: "Ali" } },
      "UTC",
    ),
  ).toEqual([
    { propertyKey: "startTime", operator: ">=", value: Date.parse("2024-03-15T00:00Z") / 1000 },
    { propertyKey: "status", operator: ":", value: "PENDING" },
    { propertyKey: "createdAt", operator: "<=", value: 5 },
    { propertyKey: "startTime", operator: "<=", value: 0 },
    { propertyKey: "customerId", operator: "=", value: "c1", valueLabel: "Ali" },
  ]);
  // Seven days are 604,800 seconds, counted from the present moment and not from midnight.
  expect(open({ view: "coming-weeks" }, "UTC")).toEqual([
    { propertyKey: "startTime", operator: "<", value: now + 604_800 },
  ]);
});
