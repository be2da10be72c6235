// For tests: a page of the settings with the real session around it, against the local platform.

import { QueryClientProvider } from "@tanstack/react-query";
import type { ComponentType } from "react";
import { createMemoryRouter, Outlet, RouterProvider } from "react-router";
import { expect } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { AuthProvider } from "../core/auth/AuthProvider.tsx";
import type { AppContextValue } from "../core/session/AppContext.ts";
import { useAppContext } from "../core/session/AppContext.ts";
import { AppContextProvider } from "../core/session/AppContextProvider.tsx";
import { GalleryStage } from "../design-system/gallery/GalleryStage.tsx";
import { createTestClient } from "./createTestClient.ts";

/**
 * Draws settings pages inside the real session and gives the test the router, the cache and the
 * state of the shell. `openSettings` answers only when the business is loaded. The component
 * around the pages writes its context into an object at each drawing, and the answered functions
 * read that object when they are called, so they give the present state and not the one at the
 * opening.
 */
export const button = (name: string | RegExp) => page.getByRole("button", { name, exact: true });
/**
 * Not exact, so a part of the name is enough, in upper or lower case.
 */
export const textbox = (name: string) => page.getByRole("textbox", { name, exact: false });

/** Somebody has to be signed in. `pages` are the routes that the test visits, with what they show. */
export async function openSettings(address: string, pages: Record<string, ComponentType>) {
  const seen: { context?: AppContextValue } = {};
  // Made outside the tree, so that the test can hold it and move between `pages`. Any other
  // address draws an empty page within the same session, where the router would otherwise show its
  // error.
  const router = createMemoryRouter(
    [
      {
        element: (
          <AuthProvider>
            <AppContextProvider>
              <Session seen={seen} />
            </AppContextProvider>
          </AuthProvider>
        ),
        children: [
          ...Object.entries(pages).map(([path, Component]) => ({ path, Component })),
          { path: "*", element: null },
        ],
      },
    ],
    { initialEntries: [address] },
  );
  const queryClient = createTestClient();
  await render(
    <QueryClientProvider client={queryClient}>
      <RouterProvider router={router} />
    </QueryClientProvider>,
    { wrapper: GalleryStage },
  );
  // From here on the context is there, on which the cast in `getContext` relies.
  await expect.poll(() => seen.context?.business).toBeTruthy();

  const getContext = () => seen.context as AppContextValue;
  const getState = () => getContext().appStore.getState();
  const listToasts = () => getState().globalToasts.map(({ title }) => title);
  return {
    router,
    queryClient,
    getContext,
    getState,
    listToasts,
    /** Presses "Save", and waits for the toast that follows. */
    async save(toast: string) {
      // Only toasts after this count are compared, and the whole rest has to match: with 1 toast
      // before, the poll wants exactly one more, with this title.
      const before = listToasts().length;
      await button("Save").click();
      await expect.poll(() => listToasts().slice(before)).toEqual([toast]);
    },
  };
}

function Session({ seen }: { seen: { context?: AppContextValue } }) {
  // Written while drawing, even before there is a business; the pages are mounted only once there
  // is one.
  seen.context = useAppContext();
  return (
    seen.context.business && (
      <div style={{ height: "100vh" }}>
        <Outlet />
      </div>
    )
  );
}
