/*
 * Holds the address list against the two things it must agree with: the paths of the router once
 * its later pages are added, and the records of the demo business. A path missing from the list,
 * or listed without a page, fails the first test. A place for which the demo has no record fails
 * the second.
 */
import { createMemoryRouter, type RouteObject } from "react-router";
import { expect, test, vi } from "vitest";
import { createPlatform } from "../../platform/createPlatform.ts";
import { DEMO_BUSINESS_ID } from "../../platform/seed/demo/DEMO_BUSINESS.ts";
import { listAddresses, ROUTED } from "./listAddresses.ts";

vi.mock("virtual:icon-sprite", () => ({ ICON_NAMES: [], ICON_SPRITE: "" }));

test("knows every address of the router, and no other", async () => {
  vi.stubGlobal("location", new URL("http://localhost/"));
  const { createAppRouter } = await import("../../src/shell/pages/createAppRouter.tsx");
  const { laterPages } = await import("../../src/shell/pages/laterPages.ts");
  const router = createAppRouter({ isMobile: false, createRouter: createMemoryRouter });
  await laterPages.add();
  const listPaths = ({ path, children = [] }: RouteObject): string[] => [
    ...(path === undefined || path === "*" ? [] : [path]),
    ...children.flatMap(listPaths),
  ];
  // Routes that share a path are folded on the router's side. ROUTED is not folded, so an address
  // listed twice there fails.
  expect([...ROUTED].sort()).toEqual([...new Set(router.routes.flatMap(listPaths))].sort());
});

test("the demo has a record for every address that names one", () => {
  const { store, close } = createPlatform();
  const addresses = listAddresses(store, DEMO_BUSINESS_ID);
  close();
  const opened = addresses.filter(({ isUnknown }) => !isUnknown).map(({ route }) => route);
  expect(opened).toEqual(ROUTED);
});
