import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import type { PageHeaderProps } from "./PageHeaderProps.ts";
import { SmallPageHeader } from "./SmallPageHeader.tsx";
import { WidePageHeader } from "./WidePageHeader.tsx";

/** What a page is called, where it lies, and what can be done on it. For the `headerSlot` of a `PageLayout`. */
export function PageHeader(props: PageHeaderProps) {
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  return isSmallScreen ? <SmallPageHeader {...props} /> : <WidePageHeader {...props} />;
}
