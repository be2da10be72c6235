/*
 * Tests the router in a real browser, but with its history in memory, so that the address of the
 * test page stays as it is. One test checks which route an address ends at, with the routes of all
 * areas. The other draws a small area of its own and follows it through a redirect, a failed fetch
 * and a second visit.
 */
import { type createBrowserRouter, createMemoryRouter, Outlet, RouterProvider } from "react-router";
import { beforeEach, expect, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { TessaroScreenBreakpointProvider } from "../../core/device/TessaroScreenBreakpointProvider.tsx";
import { startTexts } from "../../core/texts/startTexts.ts";
import type { BuildRoutes } from "./AreaRoute.ts";
import { createAppRouter } from "./createAppRouter.tsx";

// Storage is emptied before the texts start, so nothing that an earlier test left there is around
// when they do.
beforeEach(async () => {
  localStorage.clear();
  await startTexts();
});

/**
 * Takes the place of `createBrowserRouter` and hands on its options, so that fetching the later
 * routes is tested as well.
 */
const startAt =
  (address: string): typeof createBrowserRouter =>
  (routes, options) =>
    createMemoryRouter(routes, { ...options, initialEntries: [address] });

// The second value is the path of the innermost route, and "*" means the page for unknown
// addresses. "/Customers/List/" still finds "/customers/list", since matching ignores case and a
// slash at the end.
test.each([
  ["/Customers/List/", "/customers/list"],
  ["/reports/customers", "*"],
  ["/settings/org/team", "*"],
  ["/settings/branch/b1/team", "*"],
  ["/settings/branch/details/create", "/settings/branch/details/:branchId"],
  ["/settings/communications/whatsapp/", "*"],
  ["/helps/result", "/helps/result"],
  ["/account/delete-request", "/account/delete-request"],
])("%s opens %s", async (address, path) => {
  const opened = createAppRouter({ isMobile: false, createRouter: startAt(address) });
  await expect.poll(() => opened.state.initialized).toBe(true);
  // The same address is now reached from within a running router, which must end at the same route
  // as opening it directly.
  const reached = createAppRouter({ isMobile: false, createRouter: startAt("/home") });
  await reached.navigate(address);
  expect([opened, reached].map(({ state }) => state.matches.at(-1)?.route.path)).toEqual([path, path]);
});

test("an area's page stands at its address, inside its layout, and is fetched again after a failure", async () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  const Layout = () => (
    <section aria-label="store">
      <Outlet />
    </section>
  );
  const load = vi.fn(async () => () => <h1>Welcome back</h1>);
  // Holds for the first call alone. Later calls get the heading from the function above.
  load.mockRejectedValueOnce(new Error("cut off"));
  const buildRoutes: BuildRoutes = (isMobile) => [
    {
      path: isMobile ? "/auth/sign-in" : "/auth/otp",
      moduleName: "Sign In Layout",
      load: async () => Layout,
      children: [{ moduleName: "Sign In", load }],
    },
    { path: "/auth/join", moduleName: "Join", load: async () => () => <h1>Join</h1> },
  ];
  const router = createAppRouter({
    isMobile: true,
    firstAreas: [buildRoutes],
    createRouter: startAt("/auth"),
  });
  const page = await render(
    <TessaroScreenBreakpointProvider>
      <RouterProvider router={router} />
    </TessaroScreenBreakpointProvider>,
  );
  await expect.element(page.getByRole("alert")).toBeVisible();
  // Leaving and coming back mounts the page anew, which is what makes it ask for its code again.
  await router.navigate("/auth/join");
  await expect.element(page.getByRole("heading", { name: "Join" })).toBeVisible();
  await router.navigate(-1);
  await expect.element(page.getByRole("region", { name: "store" })).toHaveTextContent("Welcome back");
  expect(router.state.location.pathname).toBe("/auth/sign-in");
});
