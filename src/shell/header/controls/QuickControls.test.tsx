/*
 * These tests draw the foldable controls at desktop width. The first changes branch as a member
 * and looks at the store and the checked radio; the second unfolds and folds the tools and looks
 * at the moment in between, while they are still drawn but leaving.
 */
import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import type { Branch } from "../../../../contracts/records/Branch.ts";
import type { Member } from "../../../../contracts/records/Member.ts";
import { drawMenu, holdMovements, OWNER } from "../../../testing/navigationTestTools.tsx";
import { appUpdateStore } from "../../updates/appUpdateStore.ts";
import { QuickControls } from "./QuickControls.tsx";

const BRANCHES: Branch[] = [
  {
    branchId: "b1",
    name: "Bangsar",
    contacts: { address: { address1: "12 Jalan Telawi", city: "", country: "Malaysia" } },
  },
  { branchId: "b2", name: "Subang" },
  { branchId: "b3", name: "Melaka" },
];
/**
 * Holds b1 and b3 but not b2, so two of the three branches should be offered.
 */
const MEMBER = { userId: "mei", branches: [{ branchId: "b1" }, { branchId: "b3" }] } as Member;

beforeEach(() => page.viewport(1000, 800));

test("members move between their own branches, and the whole dashboard with them", async () => {
  const { getByRole, getByText, appStore } = await drawMenu(
    <QuickControls isSearchBoxExpanded={false} />,
    { permissions: { booking_self: 1 } },
    { branches: BRANCHES, currUser: MEMBER },
  );
  // The bell and the fold toggle: no search handler is given, no branch is set and the tools are
  // folded.
  expect(getByRole("button").elements()).toHaveLength(2);
  appStore.setState({
    evaluatedBusinessState: { withMerchant: true, pendingMigration: true },
    currBranch: BRANCHES[0],
  });
  await getByRole("button", { name: "Bangsar" }).click();
  // The empty city leaves no gap or stray comma in the address line.
  await expect.element(getByText("12 Jalan Telawi, Malaysia")).toBeVisible();
  expect(getByRole("radio").elements()).toHaveLength(2);
  await getByRole("radio", { name: "Melaka" }).click();
  expect(appStore.getState().currBranch?.branchId).toBe("b3");
  await expect.element(getByRole("radio", { name: "Melaka" })).toBeChecked();
});

test("what is folded away comes on request, and takes no presses while it goes", async () => {
  appUpdateStore.setState({ updateAvailable: true });
  const { getByRole } = await drawMenu(<QuickControls isSearchBoxExpanded={false} />, OWNER);
  // Locators search anew on each use, so the update button can be named before it exists.
  const toggle = getByRole("button", { name: "Quick controls" });
  const update = getByRole("button", { name: "Update now" });
  expect(update.query()).toBeNull();
  await toggle.click();
  await expect.element(update).toBeVisible();
  // Lets the unfolding end first, so that only the folding is held next. allSettled is used
  // because finished rejects when an animation is cancelled.
  await Promise.allSettled(document.getAnimations().map(({ finished }) => finished));
  const endMovements = holdMovements();
  await toggle.click();
  // The tools are still in the document here, but inert, so they take no presses.
  expect(document.querySelector("[inert]")?.textContent).toContain("Update now");
  endMovements();
  await expect.poll(() => document.querySelector("[inert]")).toBeNull();
  await expect.element(update).not.toBeInTheDocument();
});
