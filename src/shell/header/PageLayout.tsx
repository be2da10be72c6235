import { type CSSProperties, type ReactNode, useEffect, useRef } from "react";
import { useLocation } from "react-router";
import type { ROUTES } from "../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { useCanUserAccessThisPage } from "../../core/permissions/useAccess.ts";
import type { ToastItem } from "../../core/toasts/ToastItem.ts";
import { ActionDock, type ActionDockProps } from "../../design-system/docks/ActionDock.tsx";
import { Fab, type FabAction } from "../../design-system/popovers/Fab.tsx";
import { ToastStack } from "../../design-system/toasts/ToastStack.tsx";
import { isCheckoutPath } from "../../help/records/isCheckoutPath.ts";
import { AiAssistantWidget } from "../../help/widgets/assistant/AiAssistantWidget.tsx";
import { TopBanner } from "../notifications/announcements/TopBanner.tsx";
import { NoAccessPage } from "./NoAccessPage.tsx";
import { PageAccessContext } from "./PageAccessContext.ts";
import styles from "./PageLayout.module.css";

/** Of the floating buttons. */
const LOWEST_ROW = 2;

export interface PageLayoutProps {
  /** Mostly a `PageHeader`. It stays while the content scrolls. */
  headerSlot?: ReactNode;
  children?: ReactNode;
  /** The route whose rights open the content. Without one everybody sees it. */
  href?: ROUTES | undefined;
  /** What the page says has happened. */
  toasts?: readonly ToastItem[] | undefined;
  /** Behind a floating button, on small screens. */
  pageQuickActions?: FabAction[] | undefined;
  /** A bar at the foot of small screens, for as long as something is not saved. */
  unsavedChanges?: ActionDockProps | undefined;
}

/** What every signed-in page stands in. */
export function PageLayout(props: PageLayoutProps) {
  const { headerSlot, children, href, toasts, pageQuickActions = [], unsavedChanges } = props;
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { canView } = useCanUserAccessThisPage({ href });
  const isDockVisible = isSmallScreen && unsavedChanges?.isVisible === true;
  const { pathname } = useLocation();
  const hasAssistant = !isCheckoutPath(pathname);
  // Above the bar.
  const lowestRow = LOWEST_ROW + Number(isDockVisible);
  const hasFab = isSmallScreen && canView && pageQuickActions.length > 0;
  const rowsAbovePage = [isDockVisible, hasAssistant, hasFab].filter(Boolean).length;
  const room = { "--fab-room": `${rowsAbovePage * 64}px` } as CSSProperties;
  return (
    <main className={styles.page}>
      {!isSmallScreen && <TopBanner />}
      <PageAccessContext value={canView}>{headerSlot}</PageAccessContext>
      {isSmallScreen && <TopBanner />}
      <div ref={useFocusOnArrival(pathname)} tabIndex={-1} className={styles.content} style={room}>
        {canView ? children : <NoAccessPage />}
      </div>
      {unsavedChanges && <ActionDock {...unsavedChanges} isVisible={isDockVisible} />}
      {hasFab && (
        <Fab actions={pageQuickActions} row={lowestRow + Number(hasAssistant)} variant="secondary" />
      )}
      <AiAssistantWidget row={lowestRow} />
      {toasts && <ToastStack toasts={toasts} position="fixed-bottom-right" />}
    </main>
  );
}

/** Whoever comes by keyboard goes on in the new page, and not in the menu that led there. */
function useFocusOnArrival(pathname: string) {
  const content = useRef<HTMLDivElement>(null);
  const arrivedAt = useRef<string>(undefined);
  useEffect(() => {
    if (arrivedAt.current === pathname) return;
    arrivedAt.current = pathname;
    const { activeElement, body } = document;
    const isElsewhere = activeElement === body || activeElement?.closest("nav");
    if (isElsewhere) content.current?.focus({ preventScroll: true });
  }, [pathname]);
  return content;
}
