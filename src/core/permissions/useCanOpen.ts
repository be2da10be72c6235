import { useCallback } from "react";
import { matchRoutes } from "react-router";
import { PERMISSION_LEVEL } from "../../../contracts/permissions.ts";
import { ROUTE_METADATA } from "../addresses/ROUTE_METADATA.ts";
import { ROUTES } from "../addresses/ROUTES.ts";
import { useAppStore } from "../session/AppContext.ts";
import { findPageLevel } from "./accessLevels.ts";

const PAGES = Object.values(ROUTES).map((path) => ({ path }));

const isPattern = (address: string): address is ROUTES => address in ROUTE_METADATA;

/** Gives a function that says whether the member may open a page of the dashboard, and there do what they came for. */
export function useCanOpen() {
  const permission = useAppStore((state) => state.evaluatedPermission);
  return useCallback(
    (address: string, purpose: "see" | "add" = "see"): boolean => {
      // Comparing with every pattern takes a millisecond, and the home page asks for some twenty addresses.
      const found = isPattern(address) ? address : matchRoutes(PAGES, address)?.[0]?.route.path;
      // Whoever sees a booking in the list may open it.
      const page = found === ROUTES.APPOINTMENTS_DETAILS ? ROUTES.APPOINTMENTS_TABLE : found;
      const level = findPageLevel(page && ROUTE_METADATA[page].resourceType, permission);
      return level >= (purpose === "add" ? PERMISSION_LEVEL.EDIT : PERMISSION_LEVEL.VIEW);
    },
    [permission],
  );
}
