/*
 * Mounts a small page that uses the hook in a memory router and records in a list what its
 * handlers receive. The same page then goes through a first visit, a second navigation while it
 * stays mounted, and a return after it was left.
 */
import { StrictMode } from "react";
import { createMemoryRouter, RouterProvider } from "react-router";
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { useNavigationStateIntent } from "./useNavigationStateIntent.ts";

test("what a navigation carries is taken once, and again by a page that is opened anew", async () => {
  const taken: string[] = [];
  function List() {
    const { referrer } = useNavigationStateIntent({
      onFilterIntent: ({ operation }) => taken.push(operation),
      onParams: (params: string) => taken.push(params),
    });
    return <p>From {referrer?.label}</p>;
  }
  const state = {
    filterIntent: { tokens: [], operation: "and" },
    params: "June",
    referrer: { href: "/", label: "Home" },
  };
  const router = createMemoryRouter(
    [
      { path: "/", element: <p>Home</p> },
      { path: "/list", element: <List /> },
    ],
    { initialEntries: [{ pathname: "/list", state }] },
  );
  // StrictMode runs effects twice on mount, so a hook that forgot what it had handled would record
  // four entries here, not two.
  const { getByText } = await render(<RouterProvider router={router} />, { wrapper: StrictMode });
  await expect.element(getByText("From Home")).toBeVisible();
  expect(taken).toEqual(["and", "June"]);

  // The page stays mounted; the new history entry has a key of its own, which lets "July" through.
  await router.navigate("/list", { state: { params: "July" } });
  await expect.poll(() => taken).toEqual(["and", "June", "July"]);
  await router.navigate("/");
  await expect.element(getByText("Home", { exact: true })).toBeVisible();
  // Going back restores the old entry with its key and state, but the page is mounted anew and
  // remembers nothing, so "July" arrives a second time.
  await router.navigate(-1);
  await expect.poll(() => taken).toEqual(["and", "June", "July", "July"]);
});
