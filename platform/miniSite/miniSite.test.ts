/*
 * Opens the booking page without credentials, after storing settings that mix a promotion with
 * values that must stay private. The page has to show the business and keep those values out, and
 * unknown addresses have to get a 404.
 */
import { afterAll, expect, test } from "vitest";
import { createPlatform } from "../createPlatform.ts";
import { DEMO_BUSINESS_ID } from "../seed/demo/DEMO_BUSINESS.ts";
import { clientSettingsOf } from "../services/integrationCalls.ts";

const platform = createPlatform();
afterAll(() => platform.close());

const SITE = "http://localhost/platform/mini-site/v2/en/serimelati/branches";
/**
 * Handling may yield something other than a Response, which fails the test here with a clear
 * message.
 */
const open = async (address: string) => {
  const answer = await platform.handle(new Request(address));
  if (!(answer instanceof Response)) throw new Error("No answer");
  return { status: answer.status, text: await answer.text() };
};

test("the booking site is open to everybody, and holds nothing but what it shows", async () => {
  clientSettingsOf(platform.store).put(DEMO_BUSINESS_ID, "bookingWebsite", {
    msg_promotion: "</script><script>alert(1)</script>",
    byoApiKey: "gateway-key",
    recipientEmail: "owner@orvella.example",
  });
  const { status, text } = await open(`${SITE}/bangsar?customising=true`);
  expect(status).toBe(200);
  expect(text).toContain("Seri Melati Hair & Spa");
  expect(text).not.toMatch(/gateway-key|owner@orvella/);
  // The one left is the page's own: in the stored promotion each "<" was escaped.
  expect(text.match(/<\/script>/g)).toHaveLength(1);
  expect((await open(`${SITE}/elsewhere`)).status).toBe(404);
  expect((await open(SITE.replace("serimelati", "nobody").concat("/bangsar"))).status).toBe(404);
});
