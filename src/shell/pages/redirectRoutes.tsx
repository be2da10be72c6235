// Addresses without a page of their own, and where they lead. Going back does not return to them.
import i18next from "i18next";
import { Navigate, type RouteObject, useLocation, useParams } from "react-router";
import { getBranchSettingsLink } from "../../core/addresses/branchSettingsLinks.ts";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { buildHelpArticleLink } from "../../core/addresses/recordLinks.ts";
import { useAppStore } from "../../core/session/AppContext.ts";

const REDIRECTS: readonly [from: string, to: ROUTES][] = [
  ["/", ROUTES.DASHBOARD],
  [ROUTES.DASHBOARD_LEGACY, ROUTES.DASHBOARD],
  [ROUTES.AUTH, ROUTES.AUTH_SIGN_IN],
  [ROUTES.SIGNUP, ROUTES.AUTH_SIGN_UP],

  [ROUTES.CUSTOMERS, ROUTES.CUSTOMERS_OVERVIEW],
  [ROUTES.CHECKOUT, ROUTES.CHECKOUT_CARTS],
  [ROUTES.APPOINTMENTS, ROUTES.APPOINTMENTS_CALENDAR],
  [ROUTES.TRANSACTIONS, ROUTES.PAYMENTS_OVERVIEW],
  [ROUTES.CATALOGUES, ROUTES.CATALOGUES_SERVICES],
  [ROUTES.MARKETING, ROUTES.MARKETING_CAMPAIGN],
  [ROUTES.REPORTS, ROUTES.REPORTS_ALL],
  [ROUTES.EXPENSES, ROUTES.EXPENSES_OVERVIEW],
  [ROUTES.TOOLS, ROUTES.TOOLS_AUDIT],

  [ROUTES.SETTINGS, ROUTES.ALL_SETTINGS],
  [ROUTES.SETTINGS_ACCOUNT, ROUTES.SETTINGS_ACCOUNT_GENERAL],
  [ROUTES.SETTINGS_ACCOUNT_CREDENTIALS, ROUTES.SETTINGS_ACCOUNT_GENERAL],
  [ROUTES.SETTINGS_CHECKOUT, ROUTES.SETTINGS_CHECKOUT_RECEIPT],
  [ROUTES.SETTINGS_CUSTOMERS, ROUTES.SETTINGS_CUSTOMERS_ATTRIBUTES],
  [ROUTES.SETTINGS_BOOKING, ROUTES.SETTINGS_BOOKING_ATTRIBUTES],
  [ROUTES.SETTINGS_WEBSITE, ROUTES.SETTINGS_WEBSITE_BOOKING_EXPERIENCE],
  [ROUTES.SETTINGS_MINIPROGRAM, ROUTES.SETTINGS_MINIPROGRAM_CUSTOMISATION],
  [ROUTES.SETTINGS_BUSINESS, ROUTES.SETTINGS_BUSINESS_GENERAL],
  [ROUTES.SETTINGS_EXPENSES, ROUTES.SETTINGS_EXPENSES_GENERAL],

  ["/helps/result", ROUTES.HELPS_MAIN],
  ["/helps/:type", ROUTES.HELPS_MAIN],
];

export const redirectRoutes: RouteObject[] = [
  ...REDIRECTS.map(([path, to]) => ({ path, handle: { to }, element: <Navigate to={to} replace /> })),
  { path: ROUTES.JOIN, element: <RedirectKeepingQuery to={ROUTES.AUTH_JOIN} /> },
  { path: "/helps/:type/:id", element: <LegacyHelpLinkRedirect /> },
];

/** Those that only the signed-in shell can resolve. */
export const signedInRedirectRoutes: RouteObject[] = [
  { path: ROUTES.SETTINGS_COMMUNICATIONS, element: <CommunicationsSettingsRedirect /> },
];

/** Invitations carry their data in the query. */
function RedirectKeepingQuery({ to }: { to: ROUTES }) {
  const { search } = useLocation();
  return <Navigate to={to + search} replace />;
}

/** Links to help articles from before articles had a language. */
function LegacyHelpLinkRedirect() {
  const { id = "" } = useParams();
  return <Navigate to={buildHelpArticleLink({ slug: id, locale: i18next.language })} replace />;
}

function CommunicationsSettingsRedirect() {
  const branchId = useAppStore(({ currBranch }) => currBranch?.branchId);
  return <Navigate to={getBranchSettingsLink("whatsapp", branchId)} replace />;
}
