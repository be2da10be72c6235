/*
 * Checks the trails of links above a customer's pages, from the customer list down to a single
 * redeemable, and what they fall back on when details are missing.
 */
import type { TFunction } from "i18next";
import { expect, test } from "vitest";
import {
  buildCustomerBreadcrumbs,
  buildCustomerRedeemableCreateBreadcrumbs,
  buildCustomerRedeemableDetailsBreadcrumbs,
} from "./customerBreadcrumbs.ts";

/**
 * Gives back the key itself, so the expected labels are translation keys.
 */
const t = ((key: string) => key) as TFunction;

test("breadcrumbs lead back through a customer's pages, and name the customer as well as they can", () => {
  // Without name, reference or id, a dash still stands in the customer's place.
  expect(buildCustomerBreadcrumbs({ t })[1]).toEqual({ label: "-", href: "/customers/details/" });
  const customer = { t, id: "c1", reference: "R-7" };
  expect(buildCustomerRedeemableCreateBreadcrumbs({ ...customer, redeemablesType: "credits" })).toEqual([
    { label: "Customers", href: "/customers" },
    { label: "R-7", href: "/customers/details/c1" },
    { label: "Credits", href: "/customers/details/c1/redeemable/credits" },
    { label: "Create", href: "#" },
  ]);
  // The label takes the credit id, while the link is built with the voucher id.
  const voucher = { ...customer, redeemablesType: "vouchers", creditId: "cv1", voucherId: "v1" } as const;
  expect(buildCustomerRedeemableDetailsBreadcrumbs(voucher).at(-1)).toEqual({
    label: "cv1",
    href: "/customers/details/c1/redeemable/vouchers/details/v1",
  });
});
