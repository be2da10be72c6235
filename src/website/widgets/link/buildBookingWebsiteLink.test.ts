/*
 * Checks which query is added to the address for each set of choices, and that an empty shortcode
 * gives an empty link whatever else is chosen.
 */
import { expect, test } from "vitest";
import type { Campaign } from "../../../../contracts/records/Campaign.ts";
import { type BookingWebsiteLink, buildBookingWebsiteLink } from "./buildBookingWebsiteLink.ts";

const bangsar = { branchId: "bangsar", name: "Bangsar" };
const branches = [bangsar, { branchId: "gurney", name: "Gurney" }];
const campaign = { campaignId: "c1", name: "Raya" } as Campaign;
const SITE = "https://serimelati.book.orvella.example";

// Each row holds a name, the choices and the expected query. Values are encoded as in a form: in
// "a b&c=ü" the space becomes + and the & becomes %26, so that it cannot begin another parameter.
test.each<[string, Omit<BookingWebsiteLink, "shortcode">, string]>([
  ["nothing chosen", { branches }, ""],
  [
    "everything",
    { branches, branch: bangsar, campaign, platform: "google" },
    "?branch=bangsar&campaign=c1&utm_source=google",
  ],
  ["the only branch", { branches: [bangsar], branch: bangsar, platform: "sms" }, "?utm_source=sms"],
  [
    "records without ids",
    { branches, branch: { ...bangsar, branchId: "" }, campaign: { ...campaign, campaignId: "" } },
    "",
  ],
  ["an id with signs", { campaign: { ...campaign, campaignId: "a b&c=ü" } }, "?campaign=a+b%26c%3D%C3%BC"],
])("the link with %s", (_what, chosen, query) => {
  expect(buildBookingWebsiteLink({ shortcode: "serimelati", ...chosen })).toBe(SITE + query);
  expect(buildBookingWebsiteLink({ shortcode: "", ...chosen })).toBe("");
});
