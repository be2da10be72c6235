import type { ReactNode } from "react";
import { DashboardContext } from "../records/DashboardContext.ts";
import { useDashboardData } from "../records/useDashboardData.ts";
import { DashboardPage } from "./DashboardPage.tsx";

/** One piece of code with its layout: every sign-in leads here, and the index page asks for it ahead. */
export const HomePage = () => (
  <DashboardLayout>
    <DashboardPage />
  </DashboardLayout>
);

/** Reads the branch's lists for all widgets inside it. */
function DashboardLayout({ children }: { children: ReactNode }) {
  return <DashboardContext value={useDashboardData()}>{children}</DashboardContext>;
}
