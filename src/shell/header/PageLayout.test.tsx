/*
 * Draws `PageLayout` in the test menu with chosen rights and a chosen address, and checks what it
 * shows around a page's content: the page without access, focus on arrival, the rows of floating
 * buttons, room for scrolling, and messages. Most tests run at phone size, since the bar and the
 * quick actions exist only there.
 */
import { beforeEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { buildReferrerState } from "../../core/addresses/referrer.ts";
import { ScrollableForm } from "../../design-system/display/pageBodies/ScrollableForm.tsx";
import { drawMenu, OWNER } from "../../testing/navigationTestTools.tsx";
import { PageLayout, type PageLayoutProps } from "./PageLayout.tsx";

beforeEach(() => page.viewport(390, 844));

/**
 * Shared by the tests that need the bar; `isVisible` asks for it, but the layout still hides it on
 * wider screens.
 */
const UNSAVED = {
  isVisible: true,
  children: "Unsaved changes",
  actions: <button type="button">Save</button>,
};

test("a page stands behind its rights, and whoever has none is led back to where they came from", async () => {
  const layout = (
    <PageLayout
      href={ROUTES.CUSTOMER_DETAILS}
      headerSlot={<h1>Aisyah</h1>}
      pageQuickActions={[{ id: "edit", label: "Edit" }]}
    >
      Her notes
    </PageLayout>
  );
  // The state carries the referrer, which the back button of the page without access reads.
  const address = { pathname: "/customers/details/7", state: buildReferrerState("/reports/all", "Reports") };
  // The empty first object gives the member no rights.
  const { getByRole, getByText, visits, appStore } = await drawMenu(layout, {}, {}, address);
  await expect.element(getByRole("heading", { name: "Aisyah" })).toBeVisible();
  await expect.element(getByText(/have access to this page/)).toBeVisible();
  // Read once without waiting, which holds because the explanation that takes the content's place
  // was awaited just before.
  expect(getByText("Her notes").query()).toBeNull();
  expect(getByRole("button", { name: "Edit" }).query()).toBeNull();
  await getByRole("button", { name: "Back" }).click();
  await getByRole("button", { name: "Go to Home" }).click();
  // The layout stays drawn after the first visit, so both buttons can be pressed in turn and their
  // targets appear in that order.
  await expect.poll(() => visits).toEqual(["/reports/all", "/home"]);

  // Rights that arrive later must open the page in place, without drawing it anew. The spread
  // keeps the other permissions in the store.
  appStore.setState(({ evaluatedPermission }) => ({
    evaluatedPermission: { ...evaluatedPermission, ...OWNER },
  }));
  await expect.element(getByText("Her notes")).toBeVisible();
  await expect.element(getByRole("button", { name: "Edit" })).toBeVisible();
});

test("whoever comes to a page by keyboard goes on in its content, behind menu and header", async () => {
  const { getByRole } = await drawMenu(
    <PageLayout headerSlot={<button type="button">Language</button>}>
      <input aria-label="Search customers" />
    </PageLayout>,
    OWNER,
  );
  // On arrival the focus was set on the content, so one Tab reaches its first field. Otherwise it
  // would stop at the menu or the header's button first.
  await userEvent.keyboard("{Tab}");
  await expect.element(getByRole("textbox", { name: "Search customers" })).toHaveFocus();
});

// The row is 2, plus 1 for a visible bar, plus 1 for the assistant, which checkout pages lack. So
// the second case gives 2 + 1 + 1 = 4 and the third 2 + 1 = 3. `/checkoutx` only shares the
// beginning of a checkout address and keeps the assistant's row.
test.each<[address: string, PageLayoutProps["unsavedChanges"], row: number]>([
  ["/customers/list", undefined, 3],
  ["/customers/list", UNSAVED, 4],
  ["/checkout/menu", UNSAVED, 3],
  ["/checkoutx", { ...UNSAVED, isVisible: false }, 3],
])("at %s floating buttons leave each other their rows", async (address, unsavedChanges, row) => {
  const { getByRole } = await drawMenu(
    <PageLayout pageQuickActions={[{ id: "add", label: "Add" }]} unsavedChanges={unsavedChanges} />,
    OWNER,
    {},
    address,
  );
  const button = getByRole("button", { name: "Add" }).element();
  // A custom property is read back as text, hence the `String`.
  expect(getComputedStyle(button).getPropertyValue("--fab-row")).toBe(String(row));
});

// Bar, assistant and quick actions together reserve 3 * 64 = 192 px through `--fab-room`.
test("the end of a page can be scrolled free of the buttons that float above it", async () => {
  const { getByRole } = await drawMenu(
    <div style={{ height: "100dvh" }}>
      <PageLayout pageQuickActions={[{ id: "add", label: "Add" }]} unsavedChanges={UNSAVED}>
        <ScrollableForm>
          <div style={{ flex: "none", height: 2000 }} />
          <button type="button">Last</button>
        </ScrollableForm>
      </PageLayout>
    </div>,
    OWNER,
  );
  const last = getByRole("button", { name: "Last" }).element();
  // Further than the content reaches; the browser stops at its end.
  last.parentElement?.scrollTo({ top: 9999 });
  const lowest = getByRole("button", { name: "Add" }).element().getBoundingClientRect().top;
  // The last button must end above the top of the floating one, or it could not be pressed.
  expect(last.getBoundingClientRect().bottom).toBeLessThan(lowest);
});

// `UNSAVED` asks for its bar and quick actions are given, yet both also need a small screen.
test("on wide screens neither bar nor floating button shows; messages do", async () => {
  await page.viewport(820, 800);
  const { getByRole } = await drawMenu(
    <PageLayout
      pageQuickActions={[{ id: "add", label: "Add" }]}
      unsavedChanges={UNSAVED}
      toasts={[{ toastId: "saved", title: "Saved" }]}
    />,
    OWNER,
  );
  await expect.element(getByRole("alert")).toHaveTextContent("Saved");
  // The anchors keep "Save" from matching longer names such as "Saved". The awaited message shows
  // that the layout is drawn before this single look.
  expect(getByRole("button", { name: /Add|^Save$/ }).elements()).toEqual([]);
});
