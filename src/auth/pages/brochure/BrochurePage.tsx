import { useState } from "react";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { useFunnelTracking } from "../../records/useFunnelTracking.ts";
import { BrochureLargeLayout } from "./BrochureLargeLayout.tsx";
import { BrochureMobileLayout } from "./BrochureMobileLayout.tsx";

/** What prospects see first: what the dashboard does, and the shortest way to try it. */
export function BrochurePage() {
  useFunnelTracking("brochure_page_visit");
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const [isFormOpen, setFormOpen] = useState(false);
  const Layout = isSmallScreen ? BrochureMobileLayout : BrochureLargeLayout;
  return <Layout isFormOpen={isFormOpen} setFormOpen={setFormOpen} />;
}
