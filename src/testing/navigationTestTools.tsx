// For tests: a menu in the hands of a member.
import { QueryClient, QueryClientProvider } from "@tanstack/react-query";
import { type ReactNode, useEffect } from "react";
import { createMemoryRouter, type InitialEntry, RouterProvider, useLocation } from "react-router";
import { onTestFinished } from "vitest";
import { render } from "vitest-browser-react";
import {
  DEFAULT_EVALUATED_PERMISSION,
  type EvaluatedPermission,
  FULL_PERMISSIONS,
} from "../core/permissions/EvaluatedPermission.ts";
import { AppContext, type AppContextValue } from "../core/session/AppContext.ts";
import { createAppStore, NO_STORAGE } from "../core/session/store/createAppStore.ts";
import { GalleryStage } from "../design-system/gallery/GalleryStage.tsx";

export const OWNER = {
  isOrgAdmin: true,
  isBranchAdmin: true,
  canViewCommissionValues: true,
  permissions: FULL_PERMISSIONS,
};
export const SERVES_CUSTOMERS = { permissions: { booking_self: 1, reporting_self: 1 } } as const;

/** Draws the menu on a page, the home page without another. `visits` gets the address of every page that is opened from there. */
export async function drawMenu(
  menu: ReactNode,
  permission: Partial<EvaluatedPermission>,
  context: Partial<AppContextValue> = {},
  address: InitialEntry = "/home",
) {
  const appStore = createAppStore({}, NO_STORAGE);
  appStore.setState({ evaluatedPermission: { ...DEFAULT_EVALUATED_PERMISSION, ...permission } });
  const visits: string[] = [];
  const element = (
    <>
      <Visits visits={visits} />
      <QueryClientProvider client={new QueryClient()}>
        <AppContext value={{ appStore, ...context } as AppContextValue}>{menu}</AppContext>
      </QueryClientProvider>
    </>
  );
  const screen = await render(
    <RouterProvider router={createMemoryRouter([{ path: "*", element }], { initialEntries: [address] })} />,
    { wrapper: GalleryStage },
  );
  return { ...screen, appStore, visits };
}

/** From now on movements stand still at their start, however slow the test is. Answers what ends those at hand. */
export function holdMovements(): () => void {
  const style = document.createElement("style");
  style.textContent = "* { animation-play-state: paused !important }";
  document.head.append(style);
  onTestFinished(() => style.remove());
  return () => {
    for (const movement of document.getAnimations()) movement.finish();
  };
}

function Visits({ visits }: { visits: string[] }) {
  const { key, pathname } = useLocation();
  useEffect(() => {
    if (key !== "default") visits.push(pathname);
  }, [key, pathname, visits]);
  return null;
}
