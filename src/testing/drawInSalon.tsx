// For tests: a piece of a screen in the hands of a member of the demo business, against the local platform.
import { QueryClientProvider } from "@tanstack/react-query";
import type { ReactNode } from "react";
import type { InitialEntry } from "react-router";
import type { Branch } from "../../contracts/records/Branch.ts";
import type { Business } from "../../contracts/records/Business.ts";
import type { Member } from "../../contracts/records/Member.ts";
import type { EvaluatedPermission } from "../core/permissions/EvaluatedPermission.ts";
import { createTestClient } from "./createTestClient.ts";
import { BRANCH } from "./customerTestTools.ts";
import { drawMenu, OWNER } from "./navigationTestTools.tsx";
import { SALON } from "./sessionTestTools.tsx";

/** Somebody has to be signed in. */
export async function drawInSalon(
  piece: ReactNode,
  {
    permission = OWNER,
    address,
    branches,
  }: { permission?: Partial<EvaluatedPermission>; address?: InitialEntry; branches?: Branch[] } = {},
) {
  // Business and member are made up here and not read from the platform, so the piece has both at
  // its first drawing.
  const business: Business = { businessId: SALON, name: "Seri Melati", currency: "myr" };
  const currUser: Member = { userId: "aisyah", businessId: SALON, userEmail: "" };
  const queryClient = createTestClient();
  // `drawMenu` brings a query client of its own, but the nearest provider counts. The piece
  // therefore uses this one, which does not retry, and which the test gets back to look into or to
  // invalidate.
  const inSalon = <QueryClientProvider client={queryClient}>{piece}</QueryClientProvider>;
  const screen = await drawMenu(inSalon, permission, { business, currUser, branches }, address);
  // The store exists only once `drawMenu` has answered, so the piece is drawn first and gets its
  // branch here, as a change of state.
  screen.appStore.setState({ currBranch: { branchId: BRANCH, name: "Bangsar" } });
  return { ...screen, queryClient };
}
