// The settings panels, by their ids. A panel's code is fetched when it is first opened, so that the builder opens
// without the text editor and the colour picker.
import type { ComponentType } from "react";
import { ROUTES } from "../../../../core/addresses/ROUTES.ts";
import { loadOnDemand } from "../../../../design-system/behaviour/loadOnDemand.tsx";
import { PartNotLoaded } from "../../../../design-system/loader/PartNotLoaded.tsx";
import { Skeleton } from "../../../../design-system/loader/Skeleton.tsx";
import type { PANEL_ID } from "../pageConfig.ts";
import { NoSettingsPanel } from "./NoSettingsPanel.tsx";

const late = (load: () => Promise<ComponentType>) =>
  loadOnDemand(load, { fallback: <Skeleton skeletonMinHeight={200} />, Failure: PartNotLoaded });

export interface MiniprogramPanelDefinition {
  panelTitleKey: string;
  panelDescKey?: string;
  /** Where the links in the description lead, by their numbers. */
  links?: Record<number, ROUTES>;
  Content?: ComponentType;
}

const BOTH_SETTINGS = { 1: ROUTES.SETTINGS_BUSINESS, 2: ROUTES.SETTINGS_BRANCH };

export const MINIPROGRAM_PANEL_REGISTRY: Partial<Record<PANEL_ID, MiniprogramPanelDefinition>> = {
  home: { panelTitleKey: "MiniprogramSettings", panelDescKey: "CustomiseMiniprogram" },
  "booking-settings": {
    panelTitleKey: "MiniprogramBookingSettings",
    panelDescKey: "MiniprogramBookingSettingsDesc",
  },
  "terms-conditions": { panelTitleKey: "TermsAndConditions", panelDescKey: "TermsAndConditionsDesc" },
  "text-settings": { panelTitleKey: "Appearance", panelDescKey: "ConfigureFontColorsAndFontSizes" },
  "theme-settings": { panelTitleKey: "Appearance", panelDescKey: "ConfigureThemeColors" },
  "button-settings": { panelTitleKey: "Appearance", panelDescKey: "ConfigureButtonColorsAndButtonSizes" },
  "about-store": { panelTitleKey: "AboutStore", panelDescKey: "AboutStoreDescription" },
  "about-us": { panelTitleKey: "AboutUs", panelDescKey: "AboutUsDescription" },
  header: {
    panelTitleKey: "Header",
    panelDescKey: "HeaderDescriptionWithLink",
    links: BOTH_SETTINGS,
    Content: NoSettingsPanel,
  },
  "social-media-icons": { panelTitleKey: "SocialMediaIcons", panelDescKey: "SocialMediaIconsDescription" },
  "promotional-message": {
    panelTitleKey: "PromotionalMessage",
    panelDescKey: "PromotionalMessageDescription",
    Content: late(async () => (await import("./PromotionalMessagePanel.tsx")).PromotionalMessagePanel),
  },
  "service-list": { panelTitleKey: "ServiceList", panelDescKey: "ServicesPanelDesc" },
  "staff-introduction": { panelTitleKey: "StaffIntroduction", panelDescKey: "StaffIntroductionDescription" },
  carousel: { panelTitleKey: "ImageCarousel", panelDescKey: "CarouselDescription" },
  gallery: { panelTitleKey: "ImageGallery", panelDescKey: "GalleryDescription" },
  "promotional-section": {
    panelTitleKey: "PromotionalSection",
    panelDescKey: "PromotionalSectionDescription",
  },
  "customer-details": { panelTitleKey: "CustomerDetails", panelDescKey: "CustomerDetailsDescription" },
  "payment-methods": { panelTitleKey: "PaymentMethods", panelDescKey: "PaymentMethodsDescription" },
  "appreciation-message": { panelTitleKey: "AppreciationMessage" },
  "opening-hours": {
    panelTitleKey: "OpeningHours",
    panelDescKey: "OpeningHoursWidgetDescriptionWithLink",
    links: { 1: ROUTES.SETTINGS_BRANCH },
  },
  "contact-us": {
    panelTitleKey: "ContactUs",
    panelDescKey: "ContactUsWidgetDescriptionWithLink",
    links: BOTH_SETTINGS,
  },
  links: { panelTitleKey: "Links", panelDescKey: "LinksDescription" },
};
