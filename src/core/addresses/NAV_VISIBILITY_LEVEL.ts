/** Who sees a menu item at all, before rights are looked at. */
export const NAV_VISIBILITY_LEVEL = {
  ORG_ADMIN_ONLY: "6",
  BRANCH_ADMIN_AND_ABOVE: "4",
  ALL: "2",
} as const;
export type NAV_VISIBILITY_LEVEL = (typeof NAV_VISIBILITY_LEVEL)[keyof typeof NAV_VISIBILITY_LEVEL];
