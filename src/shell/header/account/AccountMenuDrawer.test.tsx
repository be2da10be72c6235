/*
 * These tests draw the account button at phone size, open its drawer and follow two paths out of
 * it: to the branch modal and to the installation steps. Both start from the same helper, which
 * returns the screen once the dialog is visible, so a later failure concerns what is in the drawer
 * and not its opening.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { createStore } from "zustand/vanilla";
import { AuthContext, type AuthContextValue } from "../../../core/auth/AuthContext.ts";
import { drawMenu, OWNER } from "../../../testing/navigationTestTools.tsx";
import { AccountMenuButton } from "./AccountMenuButton.tsx";

beforeEach(() => page.viewport(390, 844));

async function openAccount() {
  const authStore = createStore(() => ({ onSignOutClicked: vi.fn(), isSignOutLoading: false }));
  // Only the fields listed here are filled, hence the cast through unknown.
  const auth = { authStore, cognitoUser: null } as unknown as AuthContextValue;
  const screen = await drawMenu(
    <AuthContext value={auth}>
      <AccountMenuButton />
    </AuthContext>,
    OWNER,
  );
  await screen.getByRole("button", { name: "Account" }).click();
  await expect.element(screen.getByRole("dialog", { name: "Account" })).toBeVisible();
  return screen;
}

test("the account leads to the branches of the business, if there is one", async () => {
  const { getByRole, getByText, appStore } = await openAccount();
  await expect.element(getByText("Branch")).toBeVisible();
  // The heading shows before this state is set, but the button named Bangsar needs both a business
  // and a current branch.
  appStore.setState({
    evaluatedBusinessState: { withMerchant: true, pendingMigration: false },
    currBranch: { branchId: "b1", name: "Bangsar" },
  });
  await getByRole("button", { name: "Bangsar" }).click();
  expect(appStore.getState().openedModal.BRANCH_MODAL).toBe(true);
  // setState merges, so currBranch stays and withMerchant alone takes the heading away.
  appStore.setState({ evaluatedBusinessState: { withMerchant: false, pendingMigration: false } });
  await expect.element(getByText("Branch")).not.toBeInTheDocument();
});

test("an iPhone, which cannot ask, tells how the dashboard is installed", async () => {
  const agent =
    "Mozilla/5.0 (iPhone; CPU iPhone OS 18_0 like Mac OS X) Version/18.0 Mobile/15E148 Safari/604.1";
  // The user agent is replaced before anything is drawn, so the first render already meets an
  // iPhone.
  vi.spyOn(navigator, "userAgent", "get").mockReturnValue(agent);
  const { getByRole, getByText } = await openAccount();
  await getByRole("button", { name: "Install as App" }).click();
  await expect.element(getByText("To install this app on your iPhone:")).toBeVisible();
  expect(getByRole("listitem").elements()).toHaveLength(3);
});
