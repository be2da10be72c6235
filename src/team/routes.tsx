/*
 * Maps the team's addresses to their pages. Each load imports its module when called, so a page's
 * code is fetched when it is wanted and not with the route table.
 */
import { ROUTES } from "../core/addresses/ROUTES.ts";
import type { BuildRoutes } from "../shell/pages/AreaRoute.ts";

export const buildRoutes: BuildRoutes = () => [
  {
    path: ROUTES.TEAM,
    moduleName: "Team",
    load: async () => (await import("./pages/list/TeamPage.tsx")).TeamPage,
  },
  {
    path: ROUTES.TEAM_INVITE,
    moduleName: "Team Invite",
    load: async () => (await import("./pages/TeamInvitePage.tsx")).TeamInvitePage,
  },
  {
    path: ROUTES.TEAM_DETAILS,
    moduleName: "Team Member Details Layout",
    load: async () => (await import("./pages/details/TeamMemberDetailsLayout.tsx")).TeamMemberDetailsLayout,
    children: [
      {
        moduleName: "Team Member Details",
        // Has no path of its own: it is nested in the layout and shares its address.
        load: async () => (await import("./pages/details/TeamMemberDetailsPage.tsx")).TeamMemberDetailsPage,
      },
    ],
  },
];
