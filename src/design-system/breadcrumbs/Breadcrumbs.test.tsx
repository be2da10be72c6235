/*
 * Tries trails in a real browser, inside a router held in memory. A line of text beside the trail
 * shows the current address, which is how the tests see where a link or an option has led.
 */
import { createMemoryRouter, RouterProvider, useLocation } from "react-router";
import { expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { Breadcrumbs, type BreadcrumbsProps } from "./Breadcrumbs.tsx";

/**
 * The first has an address of its own to lead to; the second does without, so its pattern is what
 * the open page is matched against.
 */
const CREDITS = { href: "/customers/:id/credits", actualHref: "/customers/7/credits", label: "Credits" };
const VOUCHERS = { href: "/customers/:id/vouchers", label: "Vouchers" };

function openAt(address: string, trail: BreadcrumbsProps) {
  const Page = () => [<Breadcrumbs key="trail" {...trail} />, <p key="page">At {useLocation().pathname}</p>];
  // One route takes all addresses, so the trail stays on the page after each navigation.
  const router = createMemoryRouter([{ path: "*", Component: Page }], { initialEntries: [address] });
  return render(<RouterProvider router={router} />, { wrapper: GalleryStage });
}

test("a trail leads back, and its last page leads nowhere", async () => {
  const { getByRole, getByText } = await openAt("/customers/7/credits", {
    isMobile: true,
    items: [
      { label: "Home", href: "/" },
      { label: "Customers", href: "/customers" },
      { label: "Aisyah", href: "/customers/7" },
      { label: "Credits", href: "/customers/7/credits" },
    ],
  });
  // Four steps were given and "Home" is cut off. The separators are hidden from screen readers but
  // still count as text content; the last step has none.
  expect(
    getByRole("listitem")
      .elements()
      .map((item) => item.textContent),
  ).toEqual(["Customers›", "Aisyah›", "Credits"]);
  expect(getByRole("link", { name: "Credits" }).query()).toBeNull();
  // The first Tab reaches "Customers" and the second "Aisyah", as the steps before the last are
  // links.
  await userEvent.keyboard("{Tab}{Tab}{Enter}");
  await expect.element(getByText("At /customers/7")).toBeVisible();
});

test("a select in a trail shows the open page and leads to its neighbours", async () => {
  // The address goes one level deeper than the pattern, and the option still counts as open.
  const { getByRole, getByText } = await openAt("/customers/7/vouchers/3", {
    items: [{ label: "Customers", href: "/customers" }, { options: [CREDITS, VOUCHERS] }],
  });
  // The select is loaded late, with no label to show until then; the click waits for the button to
  // appear.
  await getByRole("button", { name: "Vouchers Other pages" }).click();
  await getByRole("option", { name: "Credits" }).click();
  await expect.element(getByText("At /customers/7/credits")).toBeVisible();
  // No selected option was passed, so the new value can only come from the address.
  await expect.element(getByRole("button", { name: "Credits Other pages" })).toBeVisible();
});
