import type { describeNavItem } from "../describeNavItem.ts";

/** What an entry of the bar is drawn from, open or closed. */
export interface SideNavTileProps extends Omit<ReturnType<typeof describeNavItem>, "path"> {
  href: string;
  selectedMenuItem: string | null;
  onClick: (href: string) => void;
}
