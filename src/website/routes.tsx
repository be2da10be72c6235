import { ROUTES } from "../core/addresses/ROUTES.ts";
import type { BuildRoutes } from "../shell/pages/AreaRoute.ts";

export const buildRoutes: BuildRoutes = (isMobile) => [
  {
    path: ROUTES.MARKETING_CAMPAIGN,
    moduleName: "Marketing Campaign Links",
    load: async () => (await import("./pages/campaigns/CampaignLinksPage.tsx")).CampaignLinksPage,
  },
  {
    path: ROUTES.MARKETING_CAMPAIGN_CREATE,
    moduleName: "Marketing Campaign Link Details",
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
