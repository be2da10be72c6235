import type { ROUTES } from "../../core/addresses/ROUTES.ts";

export interface NavItem {
  /** Names the item, and the row of its label, icon and rights. */
  href: ROUTES;
  /** What the item opens, where its own address has a place for the branch. */
  actualHref?: string;
  /** An item that has some is a group. */
  subItems?: NavItem[];
}

export const getNavPath = ({ href, actualHref }: NavItem): string => actualHref ?? href;

export const isNavGroup = ({ subItems = [] }: NavItem): boolean => subItems.length > 0;
