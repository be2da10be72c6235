import clsx from "clsx";
import { memo } from "react";
import { useAppStore } from "../../../core/session/AppContext.ts";
import styles from "./DesktopSideNav.module.css";
import { SideNavLogoButton } from "./SideNavLogoButton.tsx";
import { SideNavMenu } from "./SideNavMenu.tsx";
import { SideNavToggleRow } from "./SideNavToggleRow.tsx";

/** The bar at the left of every page on all but small screens. */
export const DesktopSideNav = memo(function DesktopSideNav() {
  const isOpen = useAppStore((state) => state.isSideNavOpen);
  const view = useAppStore((state) => state.sideNavView);
  const setOpen = useAppStore((state) => state.onIsSideNavOpenUpdated);
  return (
    <div className={clsx(styles.bar, isOpen && styles.open, view === "settings" && styles.settings)}>
      <div className={styles.logoRow}>
        <SideNavLogoButton />
      </div>
      <div ref={markEdges} className={styles.column}>
        <SideNavMenu />
      </div>
      <SideNavToggleRow isExpanded={isOpen} onClick={() => setOpen(!isOpen)} />
    </div>
  );
});

/** How far the menu has to lie under a row before the row is raised, in px. */
const EDGE = 10;

/** The bar bears "data-scrolled" and "data-more" while something is hidden above and below. */
function markEdges(column: HTMLElement | null) {
  const bar = column?.parentElement;
  if (!column || !bar) return;
  const mark = () => {
    const below = column.scrollHeight - column.clientHeight - column.scrollTop;
    bar.toggleAttribute("data-scrolled", column.scrollTop > EDGE);
    bar.toggleAttribute("data-more", below >= EDGE);
  };
  const sizes = new ResizeObserver(mark);
  for (const element of [column, ...column.children]) sizes.observe(element);
  column.addEventListener("scroll", mark, { passive: true });
  return () => {
    sizes.disconnect();
    column.removeEventListener("scroll", mark);
  };
}
