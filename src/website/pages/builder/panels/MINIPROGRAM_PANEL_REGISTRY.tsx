// The settings panels, by their ids. A panel's code is fetched when it is first opened, so that the builder opens
// without the text editor and the colour picker.
import type { ComponentType } from "react";
import { ROUTES } from "../../../../core/addresses/ROUTES.ts";
import { loadOnDemand } from "../../../../design-system/behaviour/loadOnDemand.tsx";
import { PartNotLoaded } from "../../../../design-system/loader/PartNotLoaded.tsx";
import { Skeleton } from "../../../../design-system/loader/Skeleton.tsx";
import type { PANEL_ID } from "../pageConfig.ts";
import { NoSettingsPanel } from "./NoSettingsPanel.tsx";

/**
 * Turns a loader into a component that can be rendered at once, with a skeleton while the code is
 * on its way and `PartNotLoaded` if it does not arrive. The loader is handed over uncalled, so
 * building the registry fetches no panel. Call this at module level only: called during a render
 * it would make a new component each time, and React would mount the panel again and drop its
 * state.
 */
const late = (load: () => Promise<ComponentType>) =>
  loadOnDemand(load, { fallback: <Skeleton skeletonMinHeight={200} />, Failure: PartNotLoaded });

/**
 * What is needed to show a panel: its heading as translation keys, and the component below it.
 * Panels loaded on demand and those imported directly look the same from outside, so whoever
 * renders one need not tell them apart.
 */
export interface MiniprogramPanelDefinition {
  /**
   * A translation key and not the text itself. It need not be unique: the theme, text and button
   * panels all share "Appearance" and differ in their descriptions.
   */
  panelTitleKey: string;
  /**
   * May be left out, as for the appreciation message, so a reader of the registry has to cope with
   * a panel that has a title alone.
   */
  panelDescKey?: string;
  /** Where the links in the description lead, by their numbers. */
  links?: Record<number, ROUTES>;
  /**
   * Takes no props of its own. A panel that requires some does not fit this type, so panels have
   * to get the form and the store by other means, such as the builder's context.
   */
  Content: ComponentType;
}

/**
 * Shared by the header and the contact section, whose descriptions each have two links. The
 * numbers belong to the single description and do not stand for fixed targets: in that of the
 * opening hours, link 1 leads to the branch settings, which are link 2 here.
 */
const BOTH_SETTINGS = { 1: ROUTES.SETTINGS_BUSINESS, 2: ROUTES.SETTINGS_BRANCH };

/**
 * Keyed by the values of `PANEL_ID`, so the id that the store holds finds its panel directly:
 * "text-settings" leads to `ThemeTextFields`. The record is partial, as "widget-selection" has no
 * entry, so a lookup can give undefined. For the same reason the compiler does not report a new
 * panel id that was not entered here. To add a panel, wrap its import in `late` and pick the named
 * export, as the other entries do. `NoSettingsPanel` is imported directly and so appears without a
 * skeleton.
 */
export const MINIPROGRAM_PANEL_REGISTRY: Partial<Record<PANEL_ID, MiniprogramPanelDefinition>> = {
  home: {
    panelTitleKey: "MiniprogramSettings",
    panelDescKey: "CustomiseMiniprogram",
    Content: late(async () => (await import("./booking/HomePanel.tsx")).HomePanel),
  },
  "booking-settings": {
    panelTitleKey: "MiniprogramBookingSettings",
    panelDescKey: "MiniprogramBookingSettingsDesc",
    Content: late(async () => (await import("./booking/BookingSettingsPanel.tsx")).BookingSettingsPanel),
  },
  "terms-conditions": {
    panelTitleKey: "TermsAndConditions",
    panelDescKey: "TermsAndConditionsDesc",
    Content: late(async () => (await import("./booking/TermsConditionsPanel.tsx")).TermsConditionsPanel),
  },
  "text-settings": {
    panelTitleKey: "Appearance",
    panelDescKey: "ConfigureFontColorsAndFontSizes",
    Content: late(async () => (await import("../../../widgets/fields/ThemeTextFields.tsx")).ThemeTextFields),
  },
  "theme-settings": {
    panelTitleKey: "Appearance",
    panelDescKey: "ConfigureThemeColors",
    Content: late(
      async () => (await import("../../../widgets/fields/ThemeColorFields.tsx")).ThemeColorFields,
    ),
  },
  "button-settings": {
    panelTitleKey: "Appearance",
    panelDescKey: "ConfigureButtonColorsAndButtonSizes",
    Content: late(
      async () => (await import("../../../widgets/fields/ThemeButtonFields.tsx")).ThemeButtonFields,
    ),
  },
  "about-store": {
    panelTitleKey: "AboutStore",
    panelDescKey: "AboutStoreDescription",
    Content: late(async () => (await import("./content/AboutStorePanel.tsx")).AboutStorePanel),
  },
  "about-us": {
    panelTitleKey: "AboutUs",
    panelDescKey: "AboutUsDescription",
    Content: late(async () => (await import("./content/AboutUsPanel.tsx")).AboutUsPanel),
  },
  header: {
    panelTitleKey: "Header",
    panelDescKey: "HeaderDescriptionWithLink",
    links: BOTH_SETTINGS,
    Content: NoSettingsPanel,
  },
  "social-media-icons": {
    panelTitleKey: "SocialMediaIcons",
    panelDescKey: "SocialMediaIconsDescription",
    Content: late(async () => (await import("./content/SocialLinksPanel.tsx")).SocialLinksPanel),
  },
  "promotional-message": {
    panelTitleKey: "PromotionalMessage",
    panelDescKey: "PromotionalMessageDescription",
    Content: late(async () => (await import("./PromotionalMessagePanel.tsx")).PromotionalMessagePanel),
  },
  "service-list": {
    panelTitleKey: "ServiceList",
    panelDescKey: "ServicesPanelDesc",
    Content: late(
      async () => (await import("../../../widgets/fields/ServiceTabsField.tsx")).ServiceTabsField,
    ),
  },
  "staff-introduction": {
    panelTitleKey: "StaffIntroduction",
    panelDescKey: "StaffIntroductionDescription",
    Content: late(async () => (await import("./content/StaffIntroductionPanel.tsx")).StaffIntroductionPanel),
  },
  carousel: {
    panelTitleKey: "ImageCarousel",
    panelDescKey: "CarouselDescription",
    Content: late(async () => (await import("./carousel/CarouselPanel.tsx")).CarouselPanel),
  },
  gallery: {
    panelTitleKey: "ImageGallery",
    panelDescKey: "GalleryDescription",
    Content: late(async () => (await import("./gallery/GalleryPanel.tsx")).GalleryPanel),
  },
  "promotional-section": {
    panelTitleKey: "PromotionalSection",
    panelDescKey: "PromotionalSectionDescription",
    Content: late(
      async () => (await import("./content/PromotionalSectionPanel.tsx")).PromotionalSectionPanel,
    ),
  },
  "customer-details": {
    panelTitleKey: "CustomerDetails",
    panelDescKey: "CustomerDetailsDescription",
    Content: late(async () => (await import("./booking/CustomerDetailsPanel.tsx")).CustomerDetailsPanel),
  },
  "payment-methods": {
    panelTitleKey: "PaymentMethods",
    panelDescKey: "PaymentMethodsDescription",
    Content: late(async () => (await import("./payment/PaymentMethodsPanel.tsx")).PaymentMethodsPanel),
  },
  "appreciation-message": {
    panelTitleKey: "AppreciationMessage",
    Content: late(
      async () => (await import("./booking/AppreciationMessagePanel.tsx")).AppreciationMessagePanel,
    ),
  },
  "opening-hours": {
    panelTitleKey: "OpeningHours",
    panelDescKey: "OpeningHoursWidgetDescriptionWithLink",
    Content: late(async () => (await import("./content/OpeningHoursPanel.tsx")).OpeningHoursPanel),
    links: { 1: ROUTES.SETTINGS_BRANCH },
  },
  "contact-us": {
    panelTitleKey: "ContactUs",
    panelDescKey: "ContactUsWidgetDescriptionWithLink",
    Content: late(async () => (await import("./content/ContactUsPanel.tsx")).ContactUsPanel),
    links: BOTH_SETTINGS,
  },
  links: {
    panelTitleKey: "Links",
    panelDescKey: "LinksDescription",
    Content: late(async () => (await import("./content/LinksPanel.tsx")).LinksPanel),
  },
};
