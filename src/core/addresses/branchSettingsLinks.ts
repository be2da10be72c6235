// The settings pages that belong to one branch.
import { fillAddress } from "./fillAddress.ts";
import { ROUTES } from "./ROUTES.ts";

const BRANCH_SETTINGS = {
  branchDetails: ROUTES.SETTINGS_BRANCH_DETAILS,
  bookings: ROUTES.SETTINGS_BOOKINGS,
  quotations: ROUTES.SETTINGS_QUOTATIONS,
  whatsapp: ROUTES.SETTINGS_COMMUNICATIONS_WHATSAPP,
  messageTemplate: ROUTES.SETTINGS_COMMUNICATIONS_MESSAGE_TEMPLATE,
} as const;

type BranchSettingsKey = keyof typeof BRANCH_SETTINGS;

/** Without a branch the address ends where the branch would stand. */
export function getBranchSettingsLink(key: BranchSettingsKey, branchId?: string | null): string {
  const isKnown = branchId && branchId.trim() !== "" && branchId !== ":branchId";
  return fillAddress(BRANCH_SETTINGS[key], { branchId: isKnown ? branchId : "" });
}

export const buildBranchSettingsLinks = (branchId?: string | null): Record<BranchSettingsKey, string> => ({
  branchDetails: getBranchSettingsLink("branchDetails", branchId),
  bookings: getBranchSettingsLink("bookings", branchId),
  quotations: getBranchSettingsLink("quotations", branchId),
  whatsapp: getBranchSettingsLink("whatsapp", branchId),
  messageTemplate: getBranchSettingsLink("messageTemplate", branchId),
});

export const getBranchDetailsSettingsPath = (branchId?: string | null) =>
  getBranchSettingsLink("branchDetails", branchId);

export const getBookingSettingsPath = (branchId?: string | null) =>
  getBranchSettingsLink("bookings", branchId);

/** Any route with the branch put in; one without a place for it stays as it is. */
export const fillBranch = (route: ROUTES, branchId: string): string =>
  route.replace(":branchId", () => branchId);
