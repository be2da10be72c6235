// Addresses without a page of their own, and where they lead. Going back does not return to them.
import i18next from "i18next";
import { Navigate, type RouteObject, useLocation, useParams } from "react-router";
import { getBranchSettingsLink } from "../../core/addresses/branchSettingsLinks.ts";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { buildHelpArticleLink } from "../../core/addresses/recordLinks.ts";
import { useAppStore } from "../../core/session/AppContext.ts";
import { PageLoader } from "./PageLoader.tsx";

type Redirect = [from: string, to: ROUTES];

const OPEN_REDIRECTS: Redirect[] = [
  [ROUTES.AUTH, ROUTES.AUTH_SIGN_IN],
  [ROUTES.SIGNUP, ROUTES.AUTH_SIGN_UP],
];

const HELP_REDIRECTS: Redirect[] = [
  ["/helps/result", ROUTES.HELPS_MAIN],
  ["/helps/:type", ROUTES.HELPS_MAIN],
];

const SIGNED_IN_REDIRECTS: Redirect[] = [
  ["/", ROUTES.DASHBOARD],
  [ROUTES.DASHBOARD_LEGACY, ROUTES.DASHBOARD],

  [ROUTES.CUSTOMERS, ROUTES.CUSTOMERS_OVERVIEW],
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
];

const toRoute = ([path, to]: Redirect) => ({ path, handle: { to }, element: <Redirect to={to} /> });

export const openRedirectRoutes: RouteObject[] = [
  ...OPEN_REDIRECTS.map(toRoute),
  { path: ROUTES.JOIN, element: <RedirectKeepingQuery to={ROUTES.AUTH_JOIN} /> },
];

// These stand in the frame of the pages they lead to. Beside it, they would take it down with all its store holds.
export const helpRedirectRoutes: RouteObject[] = [
  ...HELP_REDIRECTS.map(toRoute),
  { path: "/helps/:type/:id", element: <LegacyHelpLinkRedirect /> },
];

export const signedInRedirectRoutes: RouteObject[] = [
  ...SIGNED_IN_REDIRECTS.map(toRoute),
  { path: ROUTES.SETTINGS_COMMUNICATIONS, element: <CommunicationsSettingsRedirect /> },
];

/** The router may have to fetch the address that it leads to. */
function Redirect({ to }: { to: string }) {
  return (
    <>
      <PageLoader />
      <Navigate to={to} replace />
    </>
  );
}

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
  return <Redirect to={getBranchSettingsLink("whatsapp", branchId)} />;
}
