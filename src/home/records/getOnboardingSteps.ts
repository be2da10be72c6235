/*
 * Builds the getting-started list by laying the ids that the member has completed over two fixed
 * tables of steps, the main ones first. The stored state is compared by these ids, so a changed id
 * would show a finished step as open again.
 */
import type { UserState } from "../../../contracts/services/HomeCalls.ts";
import { ROUTES } from "../../core/addresses/ROUTES.ts";

const MAIN_STEPS = [
  ["business-settings", "SetUpYourBusinessProfile", ROUTES.SETTINGS_BUSINESS],
  ["branch-settings", "AddYourBranchLocation", ROUTES.SETTINGS_BRANCH],
  ["create-first-catalogue", "CreateYourFirstCatalogueItem", ROUTES.CATALOGUES_SERVICES],
  ["add-first-appointment", "AddYourFirstAppointment", ROUTES.APPOINTMENTS],
  ["try-checkout", "CompleteYourFirstCheckout", ROUTES.CHECKOUT],
] as const;

const RECOMMENDED_STEPS = [
  ["create-customer-profile", "AddYourFirstCustomer", ROUTES.CUSTOMERS],
  ["customise-online-booking", "SetUpOnlineBooking", ROUTES.SETTINGS_WEBSITE],
  ["customise-whatsapp-messages", "SetUpWhatsAppNotifications", ROUTES.SETTINGS_COMMUNICATIONS],
  ["invite-team", "InviteYourTeam", ROUTES.TEAM],
] as const;

export type OnboardingStep = ReturnType<typeof getOnboardingSteps>[number];

/**
 * Indexes 0 to 4 are the main steps, so additionalSteps is true from index 5 on. Without a state
 * every step is open.
 */
export const getOnboardingSteps = (state: UserState | null | undefined) =>
  [...MAIN_STEPS, ...RECOMMENDED_STEPS].map(([id, titleI18nKey, href], index) => ({
    id,
    titleI18nKey,
    href,
    additionalSteps: index >= MAIN_STEPS.length,
    isCompleted: state?.completedOnboardingSteps?.includes(id) === true,
  }));
