// For tests: a page of the catalogue at its address, in the hands of a member with a level of `catalogues`.
import { useQueryClient } from "@tanstack/react-query";
import type { ComponentType } from "react";
import { Route, Routes } from "react-router";
import { expect } from "vitest";
import { page } from "vitest/browser";
import type { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import { FULL_PERMISSIONS } from "../core/permissions/EvaluatedPermission.ts";
import { drawInSalon } from "./drawInSalon.tsx";
import { SALON } from "./sessionTestTools.tsx";

/**
 * Draws a catalogue page under its addresses for a member whose permissions are full but for the
 * level of `catalogues`. `openCatalogue` passes the routes to `drawInSalon` and answers the store
 * and the visits, together with a way to save and a way to read everything again. `choose` and
 * `button` search the whole page, so they need something drawn first.
 */
export const PLACE = { businessId: SALON, branchId: "bangsar" };

export const BRANCHES = [
  { branchId: "bangsar", name: "Bangsar" },
  { branchId: "gurney", name: "Gurney" },
  { branchId: "terminal", name: "Transit Spa" },
];

export const button = (name: string | RegExp) => page.getByRole("button", { name, exact: true });

export async function choose(select: RegExp, option: string | RegExp) {
  // The last match wins, so a select in a dialog that is drawn after the page comes before one of
  // the same name behind it.
  await page.getByRole("button", { name: select }).last().click();
  await page.getByRole("option", { name: option }).first().click();
}

export async function openCatalogue(Page: ComponentType, address: string, level: PERMISSION_LEVEL = 3) {
  // Does nothing until `Pages` is drawn and puts the real one here; only a component can reach the
  // query client by its hook.
  let readAgain = async () => {};
  function Pages() {
    const queryClient = useQueryClient();
    readAgain = () => queryClient.invalidateQueries();
    // The "?" makes the last part optional: "/catalogues/services" and
    // "/catalogues/services/create" both lead to the first route.
    return (
      <Routes>
        <Route path="/catalogues/:kind/create?" element={<Page />} />
        <Route path="/catalogues/:kind/details/:id" element={<Page />} />
      </Routes>
    );
  }
  const { appStore, visits } = await drawInSalon(<Pages />, {
    address: `/catalogues/${address}`,
    permission: { permissions: { ...FULL_PERMISSIONS, catalogues: level } },
    branches: BRANCHES,
  });
  async function save(toast = /saved$/) {
    // Counted before the press, so an earlier toast cannot pass for the new one: with 2 toasts
    // there, the poll waits for the one at index 2.
    const told = appStore.getState().globalToasts.length;
    await button("Save").click();
    await expect.poll(() => appStore.getState().globalToasts[told]?.title).toMatch(toast);
  }
  return { appStore, visits, save, readAgain: () => readAgain() };
}
