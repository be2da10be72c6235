/*
 * Shows three trails in the gallery: a full one, the same one for mobile with its last three
 * steps, and one that ends in a select. They share a router held in memory, so links work without
 * touching the gallery's own address.
 */
import { MemoryRouter } from "react-router";
import { useSay } from "../gallery/useSay.ts";
import { Breadcrumbs } from "./Breadcrumbs.tsx";

export function Trails() {
  const say = useSay();
  const customers = { label: say("Customers", "顾客", "Pelanggan"), href: "/customers" };
  const customer = { label: "Nur Aisyah binti Abdul Rahman", href: "/customers/7" };
  const credits = { label: say("Credits", "储值", "Kredit"), href: "/customers/7/credits" };
  const vouchers = { label: say("Vouchers", "礼券", "Baucar"), href: "/customers/7/vouchers" };
  // The starting address matches the vouchers option, so that is the one the select shows as open.
  return (
    <MemoryRouter initialEntries={["/customers/7/vouchers"]}>
      <Breadcrumbs items={[customers, customer, credits, { label: "C-2041", href: "#" }]} />
      <Breadcrumbs
        isMobile
        aria-label="2"
        items={[customers, customer, credits, { label: "C-2041", href: "#" }]}
      />
      <Breadcrumbs aria-label="3" items={[customers, customer, { options: [credits, vouchers] }]} />
    </MemoryRouter>
  );
}
