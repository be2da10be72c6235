/*
 * Draws the account menu with a real query client, a small stand-alone auth store and a fixed
 * person, then presses its buttons as a person would. One test follows the ways out of the menu;
 * the other covers the support message without a business and the changing update row.
 */
import { QueryClient, QueryClientProvider } from "@tanstack/react-query";
import { expect, test, vi } from "vitest";
import { createStore } from "zustand/vanilla";
import { AuthContext, type AuthContextValue } from "../../../core/auth/AuthContext.ts";
import { drawMenu, OWNER } from "../../../testing/navigationTestTools.tsx";
import { appUpdateStore } from "../../updates/appUpdateStore.ts";
import { BusinessAccountMenu } from "./BusinessAccountMenu.tsx";

const PERSON = { username: "aisyah", userId: "aisyah", given_name: "Aisyah", email: "aisyah@salon.example" };

/**
 * Returns once the log out button is visible, so the tests start from a drawn menu, and hands back
 * the spies beside the screen's queries.
 */
async function openMenu(business: { businessId: string; name: string } | null) {
  const onSignOutClicked = vi.fn();
  const onNavigated = vi.fn();
  const authStore = createStore(() => ({ onSignOutClicked, isSignOutLoading: false }));
  // The cast allows a partial context: only the store and the person are filled in.
  const auth = { authStore, cognitoUser: PERSON } as unknown as AuthContextValue;
  const screen = await drawMenu(
    <QueryClientProvider client={new QueryClient()}>
      <AuthContext value={auth}>
        <BusinessAccountMenu onNavigated={onNavigated} />
      </AuthContext>
    </QueryClientProvider>,
    OWNER,
    { business, cognitoUser: PERSON },
  );
  await expect.element(screen.getByRole("button", { name: "Log out" })).toBeVisible();
  return { ...screen, onSignOutClicked, onNavigated };
}

test("the menu leads to the settings of business and person, and out", async () => {
  const { getByRole, visits, onNavigated, onSignOutClicked } = await openMenu({
    businessId: "b1",
    name: "Seri Melati",
  });
  await getByRole("button", { name: "Settings" }).click();
  await getByRole("button", { name: /aisyah@salon/ }).click();
  // Polled because navigation need not be finished when the click returns. Each of the two presses
  // must also report to onNavigated once.
  await expect.poll(() => visits).toEqual(["/settings/all", "/settings/account/general"]);
  expect(onNavigated).toHaveBeenCalledTimes(2);
  await getByRole("button", { name: "Log out" }).click();
  expect(onSignOutClicked).toHaveBeenCalledOnce();
});

test("without a business support is asked in the person's name, and a newer version is offered", async () => {
  const { getByRole, getByText } = await openMenu(null);
  await expect.element(getByRole("button", { name: "Settings" })).not.toBeInTheDocument();
  // The spy keeps a real tab from opening and records the address that the button built.
  const open = vi.spyOn(window, "open").mockReturnValue(null);
  await getByRole("button", { name: "Get support" }).click();
  const address = new URL(String(open.mock.lastCall?.[0]));
  // Reading the parameter decodes it, so line breaks compare as plain text. The missing business
  // becomes a dash.
  expect(address.searchParams.get("text")).toBe(
    "Hi, I need support.\n\nBusiness: -\nEmail: aisyah@salon.example\n\nIssue: ",
  );

  await expect.element(getByRole("button", { name: "Check for updates" })).toBeEnabled();
  appUpdateStore.setState({ isChecking: true });
  await expect.element(getByRole("button", { name: "Checking..." })).toBeDisabled();
  // The store merges this change, so isChecking is still true here: the test proves that an
  // available update replaces the disabled row.
  appUpdateStore.setState({ updateAvailable: true });
  await expect.element(getByRole("button", { name: "Update now" })).toBeEnabled();
  await expect.element(getByText("Update available")).toBeVisible();
});
