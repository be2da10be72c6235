/*
 * Checks when a link goes through the router and when it is left to the web. The table runs each
 * link inside a memory router whose second route shows the state that arrived with the navigation.
 * The last test renders without a router and expects plain addresses.
 */
import { createMemoryRouter, RouterProvider, useLocation } from "react-router";
import { expect, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { Link, type LinkProps } from "./Link.tsx";

/**
 * `getAttribute` answers null for an attribute that is not set, so this stands for a link with
 * neither.
 */
const WEB = { target: null, rel: null };
const NEW_TAB = { target: "_blank", rel: "noopener noreferrer" };

// `external` alone takes a link out of the router and into a new tab. With `forceRouter` beside it
// the link stays in the router, and the attributes of the new tab go as well.
test.each<[LinkProps, isRouted: boolean, attributes: { target: string | null; rel: string | null }]>([
  [{ href: "/help" }, true, WEB],
  [{ href: "/help", external: true }, false, NEW_TAB],
  [{ variant: "with-arrow", href: "/help", external: true }, false, NEW_TAB],
  [{ variant: "with-arrow", href: "/help", external: true, forceRouter: true }, true, WEB],
  [{ variant: "card", href: "/help", external: true, forceRouter: true }, true, WEB],
])(
  "inside the router, a link with %o moves inside the dashboard: %s",
  async (props, isRouted, attributes) => {
    const onClick = vi.fn();
    const link = (
      <Link {...props} state="from the menu" onClick={onClick}>
        Help
      </Link>
    );
    const router = createMemoryRouter([
      { path: "/", element: link },
      { path: "/help", Component: Arrival },
    ]);
    const { getByRole, getByText } = await render(<RouterProvider router={router} />, {
      wrapper: GalleryStage,
    });
    const element = getByRole("link", { name: "Help" }).element();
    expect({ target: element.getAttribute("target"), rel: element.getAttribute("rel") }).toEqual(attributes);
    expect(element.getAttribute("href")).toBe("/help");
    // Links for a new tab end here, as a press on them would not navigate the router of this test.
    if (!isRouted) return;
    await getByRole("link").click();
    await expect.element(getByText("Arrived from the menu")).toBeVisible();
    // The caller's handler runs along with the navigation, not instead of it.
    expect(onClick).toHaveBeenCalledOnce();
  },
);

/**
 * The text "Arrived from the menu" can appear only if both the route and the `state` came through.
 */
function Arrival() {
  return `Arrived ${useLocation().state}`;
}

// Without a router `forceRouter` has no effect. The missing address becomes `#`, because an `a`
// without `href` would not have the role of a link and could not be found by it.
test("outside the router every link is a web link, and one without an address leads nowhere", async () => {
  const { getByRole } = await render(
    <>
      <Link variant="card" forceRouter href="/help">
        Help
      </Link>
      <Link>Menu</Link>
    </>,
    { wrapper: GalleryStage },
  );
  await expect.element(getByRole("link", { name: "Help" })).toHaveAttribute("href", "/help");
  await expect.element(getByRole("link", { name: "Menu" })).toHaveAttribute("href", "#");
});
