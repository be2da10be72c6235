/*
 * Builds the routes of the website settings, the campaign links and the miniprogram builder. The
 * pages are imported inside `load`, so their code can be split off by a bundler and is asked for
 * when a loader is called, not when the table is built. The `isMobile` argument matters in one
 * place, the child route of the builder, so a change of it takes effect only when the table is
 * built again.
 */
import { ROUTES } from "../core/addresses/ROUTES.ts";
import type { BuildRoutes } from "../shell/pages/AreaRoute.ts";

export const buildRoutes: BuildRoutes = (isMobile) => [
  {
    path: ROUTES.SETTINGS_WEBSITE_APPEARANCE,
    moduleName: "Website Appearance",
    load: async () =>
      (await import("./pages/settings/appearance/WebsiteAppearancePage.tsx")).WebsiteAppearancePage,
  },
  {
    path: ROUTES.SETTINGS_WEBSITE_DATA_PRIVACY,
    moduleName: "Website Data Privacy",
    // Shares its module with the booking policy page, so whichever of the two is opened first has
    // loaded the code of the other as well.
    load: async () => (await import("./pages/settings/policyPages.tsx")).WebsiteDataPrivacyPage,
  },
  {
    path: ROUTES.SETTINGS_WEBSITE_BOOKING_POLICY,
    moduleName: "Website Booking Policy",
    load: async () => (await import("./pages/settings/policyPages.tsx")).WebsiteBookingPolicyPage,
  },
  {
    path: ROUTES.SETTINGS_WEBSITE_BOOKING_EXPERIENCE,
    moduleName: "Website Booking Experience",
    load: async () =>
      (await import("./pages/settings/experience/WebsiteBookingExperiencePage.tsx"))
        .WebsiteBookingExperiencePage,
  },
  {
    path: ROUTES.SETTINGS_WEBSITE_PAYMENT,
    moduleName: "Website Payment",
    load: async () => (await import("./pages/settings/payment/WebsitePaymentPage.tsx")).WebsitePaymentPage,
  },
  {
    path: ROUTES.SETTINGS_WEBSITE_SOCIAL_MEDIA_ICON,
    moduleName: "Website Social Media Icon",
    load: async () =>
      (await import("./pages/settings/WebsiteSocialMediaIconPage.tsx")).WebsiteSocialMediaIconPage,
  },
  {
    path: ROUTES.MARKETING_CAMPAIGN,
    moduleName: "Marketing Campaign Links",
    load: async () => (await import("./pages/campaigns/CampaignLinksPage.tsx")).CampaignLinksPage,
  },
  {
    path: ROUTES.MARKETING_CAMPAIGN_CREATE,
    moduleName: "Marketing Campaign Link Details",
    // Loads the same page as the details route below; the two entries differ only in their path.
    load: async () => (await import("./pages/campaigns/CampaignLinkDetailsPage.tsx")).CampaignLinkDetailsPage,
  },
  {
    path: ROUTES.MARKETING_CAMPAIGN_DETAILS,
    moduleName: "Marketing Campaign Link Details",
    load: async () => (await import("./pages/campaigns/CampaignLinkDetailsPage.tsx")).CampaignLinkDetailsPage,
  },
  {
    path: ROUTES.MARKETING_CAMPAIGN_ATTRIBUTION,
    moduleName: "Marketing Campaign Attribution",
    load: async () => (await import("./pages/campaigns/CampaignAttributionPage.tsx")).CampaignAttributionPage,
  },
  {
    path: ROUTES.SETTINGS_MINIPROGRAM_CUSTOMISATION,
    moduleName: "Miniprogram Customisation Layout",
    // The layout holds the path, and its one child has none of its own. Which page that child
    // loads is settled when the table is built, not at the moment of loading.
    load: async () =>
      (await import("./pages/builder/MiniprogramCustomisationLayout.tsx")).MiniprogramCustomisationLayout,
    children: [
      {
        moduleName: "Miniprogram Customisation",
        load: isMobile
          ? async () =>
              (await import("./pages/builder/MiniprogramCustomisationSmallPage.tsx"))
                .MiniprogramCustomisationSmallPage
          : async () =>
              (await import("./pages/builder/MiniprogramCustomisationLargePage.tsx"))
                .MiniprogramCustomisationLargePage,
      },
    ],
  },
];
