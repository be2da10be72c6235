// For tests: pages within a real session of whoever is signed in, against the local platform.

import { QueryClientProvider } from "@tanstack/react-query";
import { type ReactNode, useEffect } from "react";
import { MemoryRouter, Routes } from "react-router";
import { render } from "vitest-browser-react";
import { AuthProvider } from "../core/auth/AuthProvider.tsx";
import { useAppContext } from "../core/session/AppContext.ts";
import { AppContextProvider } from "../core/session/AppContextProvider.tsx";
import { GalleryStage } from "../design-system/gallery/GalleryStage.tsx";
import { createTestClient } from "./createTestClient.ts";

/**
 * Draws routes inside the real session and keeps a record of the toasts that the shell receives.
 * It does not wait for the session: the pages appear once loading is over and a member is known,
 * so a test has to wait for what it looks for. The array of toasts is made here, filled by an
 * effect within the tree and handed to the test, which sees it grow.
 */
export async function drawInSession(routes: ReactNode, address = "/") {
  const queryClient = createTestClient();
  const toasts: string[] = [];

  const screen = await render(
    <MemoryRouter initialEntries={[address]}>
      <QueryClientProvider client={queryClient}>
        <AuthProvider>
          <AppContextProvider>
            <div style={{ height: "100vh" }}>
              <Pages routes={routes} toasts={toasts} />
            </div>
          </AppContextProvider>
        </AuthProvider>
      </QueryClientProvider>
    </MemoryRouter>,
    { wrapper: GalleryStage },
  );
  return {
    ...screen,
    queryClient,
    /** What the shell has been told so far, each as "colour: title". */
    toasts,
    // The last match is pressed, so a button in a dialog drawn after the page wins over its
    // namesake on the page.
    press: (name: string) => screen.getByRole("button", { name, exact: true }).last().click(),
  };
}

function Pages({ routes, toasts }: { routes: ReactNode; toasts: string[] }) {
  const { isLoading, currUser, appStore } = useAppContext();
  useEffect(
    () =>
      appStore.subscribe(({ globalToasts }, before) => {
        // Compared by identity: from [a] to [a, b] only b is added, and a toast that is taken away
        // adds nothing.
        const added = globalToasts.filter((toast) => !before.globalToasts.includes(toast));
        // Pushed into the same array, since a new one would never reach the test. A toast without
        // a title is recorded by its content.
        toasts.push(...added.map(({ color, title, children }) => [color, title ?? children].join(": ")));
      }),
    [appStore, toasts],
  );
  return !isLoading && currUser && <Routes>{routes}</Routes>;
}
