/*
 * Checks the banner and the floating announcement together in a browser, with a replaced fetch
 * that keeps the broadcasts in memory. Each test hands its list to drawWith, which draws both
 * components on one screen. Dismissals go through the real hooks and calls and change that list,
 * so a later reading gives what a service would have kept.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import type { Broadcast } from "../../../../contracts/records/Broadcast.ts";
import type { AppContextValue } from "../../../core/session/AppContext.ts";
import { drawMenu, OWNER, SERVES_CUSTOMERS } from "../../../testing/navigationTestTools.tsx";
import { clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { FloatingBroadcast } from "./FloatingBroadcast.tsx";
import { TopBanner } from "./TopBanner.tsx";

const banner: Broadcast = {
  broadcastId: "hours",
  placement: "banner_top",
  dismissable: true,
  title: { en: "Closed for the holidays?" },
};
const popup: Broadcast = {
  broadcastId: "page",
  placement: "popup_bottom_left",
  dismissable: true,
  title: { en: "A new booking page" },
};

// Tests start on a wide screen with an empty device; the one about phones narrows the screen
// itself.
beforeEach(async () => {
  await page.viewport(1280, 800);
  await clearDevice();
  await signIn("weiling");
});

/** The service keeps what it is told, unless it refuses that. */
async function drawWith(
  announced: Broadcast[],
  { customMessage = "", isRefusing = false, permission = OWNER as object } = {},
) {
  // Replaced on each dismissal, so that the fetch which follows one brings the marked list and
  // does not undo the mark.
  let broadcasts = announced;
  // Taken before the spy is set, because afterwards window.fetch is the replacement and would call
  // itself.
  const realFetch = window.fetch;
  vi.spyOn(window, "fetch").mockImplementation(async (input, init) => {
    const url = input instanceof Request ? input.url : String(input);
    // An address that ends in broadcasts/hours/dismiss gives "hours", any other gives undefined.
    const dismissed = url.match(/broadcasts\/(.+)\/dismiss$/)?.[1];
    if (dismissed && isRefusing) return new Response(null, { status: 500 });
    if (dismissed) {
      broadcasts = broadcasts.map((one) => (one.broadcastId === dismissed ? { ...one, viewed: true } : one));
      return Response.json({ success: true });
    }
    // A dismissal's address contains /broadcasts too, so it has to be answered before this line.
    return url.includes("/broadcasts") ? Response.json({ broadcasts }) : realFetch(input, init);
  });
  const business = { businessId: SALON, name: "", customMessage };
  return drawMenu(
    <>
      <TopBanner />
      <FloatingBroadcast />
    </>,
    permission,
    { business } as AppContextValue,
  );
}

test("nothing in an announcement runs, and what it links to opens beside the dashboard or in it", async () => {
  // Records the calls without opening real tabs.
  const open = vi.spyOn(window, "open").mockReturnValue(null);
  // Script, image error, link and button address each try to set a global of the same name, so one
  // check at the end covers them all.
  const attack = `<script>hacked = 1</script><img src="x" onerror="hacked = 2"><a href="javascript:hacked = 3">Run</a>`;
  const links = `<a href="https://other.site/x">Outside</a> <a href="/team/invite">Inside</a>`;
  const { getByText, getByRole, visits } = await drawWith(
    [{ ...popup, content: { en: attack + links }, ctaUrl: "javascript:hacked = 4" }],
    { customMessage: `Notice ${attack}` },
  );
  await expect.element(getByText(/Notice/)).toBeVisible();
  await expect.element(getByText("Outside")).toBeVisible();
  // The same link stands in the notice and in the popup, so one of the two has to be picked.
  await getByText("Run").last().click();
  await getByText("Outside").click();
  await getByText("Inside").click();
  expect(open.mock.calls).toEqual([["https://other.site/x", "_blank", "noopener,noreferrer"]]);
  await expect.poll(() => visits).toEqual(["/team/invite"]);
  expect(getByRole("button", { name: "Learn More" }).query()).toBeNull();
  expect("hacked" in window).toBe(false);
});

test("a notice to the business goes before the banners, which come one after the other", async () => {
  // Seen already and still shown, because a broadcast leaves the active ones only when it is both
  // viewed and dismissable.
  const stays = {
    ...banner,
    broadcastId: "terms",
    title: { en: "New terms" },
    dismissable: false,
    viewed: true,
  };
  const { getByText, getByRole } = await drawWith([popup, banner, stays], { customMessage: "<p>&nbsp;</p>" });
  await expect.element(getByText("A new booking page")).toBeVisible();
  await expect.element(getByText("Closed for the holidays?")).toBeVisible();
  // The banner takes the first match in the list, so this one waits until the one before it is
  // dismissed.
  await expect.element(getByText("New terms")).not.toBeInTheDocument();
  await getByRole("button", { name: "Close" }).first().click();
  await expect.element(getByText("New terms")).toBeVisible();
  await expect.element(getByText("Closed for the holidays?")).not.toBeInTheDocument();
  // Only the popup's button is left by now, as the banner about terms has none. A click on a
  // locator that matches two elements would fail.
  await getByRole("button", { name: "Close" }).click();
  await expect.element(getByText("A new booking page")).not.toBeInTheDocument();
  expect(getByRole("button").elements()).toEqual([]);
});

test("an announcement that could not be put away comes back, but not over the whole of a phone", async () => {
  await page.viewport(390, 844);
  const { getByText, getByRole, appStore } = await drawWith([popup], { isRefusing: true });
  await getByRole("dialog", { name: "A new booking page" }).getByRole("button", { name: "Close" }).click();
  await expect.poll(() => appStore.getState().globalToasts).toMatchObject([{ color: "danger" }]);
  await expect.element(getByRole("dialog")).not.toBeInTheDocument();

  // The refused mark was taken back, so the announcement is active again. The phone keeps its
  // drawer shut all the same, and the wide screen shows the announcement.
  await page.viewport(1280, 800);
  await expect.element(getByText("A new booking page")).toBeVisible();
});

test("an announcement offers no way to a page that is closed to the member", async () => {
  // The main button falls back to the first item's link, so both addresses must be closed to this
  // member for no button to remain.
  const items = [{ title: { en: "Invite" }, ctaUrl: "/team/invite" }];
  const broadcast = { ...popup, items, ctaUrl: "/settings/business" };
  const { getByText, getByRole } = await drawWith([broadcast], { permission: SERVES_CUSTOMERS });
  await expect.element(getByText("Invite")).toBeVisible();
  expect(getByRole("button", { name: /Learn More|Invite/ }).elements()).toEqual([]);
});
