// What a deployment decides. Each setting comes from the variable that .env.example lists for it, and
// without one from here, where everything points at the local platform.
import { ACCOUNT_DELETE_REQUEST_PATH } from "../../../contracts/accountDeleteRequest.ts";
import { APP_VERSION_CONFIG_ADDRESS } from "../../../contracts/appVersionConfig.ts";
import { LOCAL_USER_POOL } from "../../../contracts/localUserPool.ts";
import { MINI_SITE_PREVIEW_ADDRESS } from "../../../contracts/miniSite.ts";
import { IDENTITY_ADDRESS, SERVICE_ADDRESS } from "../../../contracts/serviceAddresses.ts";

/**
 * The keys of this object are the list of settings: the types, the variable names and the loop in
 * readSettings all follow from them. A new setting therefore begins here, and needs its line in
 * .env.example or the test beside this fails. Values are text, flags included, so a flag is
 * compared with "true" and not tested for truth. A value that begins with a slash is taken as a
 * path on the page's own origin.
 */
const DEFAULTS = {
  businessService: SERVICE_ADDRESS.business,
  financeService: SERVICE_ADDRESS.finance,
  catalogueService: SERVICE_ADDRESS.catalogue,
  promotionsService: SERVICE_ADDRESS.promotions,
  bookingsService: SERVICE_ADDRESS.bookings,
  reportsService: SERVICE_ADDRESS.reports,
  einvoiceService: SERVICE_ADDRESS.einvoice,
  accountService: SERVICE_ADDRESS.account,
  helpService: SERVICE_ADDRESS.help,
  formsService: SERVICE_ADDRESS.forms,
  sendIdempotencyKeys: "true",
  funnelService: SERVICE_ADDRESS.account,
  appVersionConfig: APP_VERSION_CONFIG_ADDRESS,
  accountDeleteRequest: ACCOUNT_DELETE_REQUEST_PATH,

  identityEndpoint: IDENTITY_ADDRESS,
  identityRegion: "ap-southeast-1",
  identityUserPoolId: LOCAL_USER_POOL.id,
  identityClientId: LOCAL_USER_POOL.clientId,
  identitySignInDomain: "sign-in.orvella.example",

  publicAddress: "/",
  pageTitle: "Orvella",
  pageDescription:
    "Appointments, customers, checkout and reports for salons, spas, clinics and studios, in one place.",
  advertisingPixel: "",
  demo: "false",
  errorReportingProject: "",
  googleClientId: "",
  pushDevelopmentAppId: "",
  pushProductionAppId: "",

  miniSite: "https://book.orvella.example",
  miniSitePreview: MINI_SITE_PREVIEW_ADDRESS,
  miniSiteDomain: "book.orvella.example",
  messageBookingSite: "https://book.orvella.example",
  assetDelivery: "https://assets.orvella.example",
  assetStorage: "https://asset-storage.orvella.example",
  assetThumbnailStorage: "https://asset-thumbnails.orvella.example",
  privateAssets: "https://private-assets.orvella.example",
  einvoicePortal: "https://einvoice-portal.orvella.example",
  industryCodes: "",
  mallStaging: "https://mall-staging.orvella.example",
  mallProduction: "https://mall.orvella.example",

  website: "https://www.orvella.example",
  helpCentre: "https://help.orvella.example",
  supportContact: "https://www.orvella.example/contact",
  supportEmail: "support@orvella.example",
  supportChat: "https://wa.me/60000000000",
  salesChat: "https://wa.me/60000000000",
  whatsappChat: "https://wa.me",
  demoVideo: "https://www.orvella.example/demo",
  googlePermissions: "https://myaccount.google.com/permissions",
  termsAndConditions: "https://www.orvella.example/terms",
  privacyPolicy: "https://www.orvella.example/privacy",
  staffAdministration: "https://staff.orvella.example",
  appBundleId: "example.orvella.dashboard",
  appStore: "https://www.orvella.example/app-store",
  playStore: "https://www.orvella.example/play-store",
  instagram: "https://www.orvella.example/instagram",
  tiktok: "https://www.orvella.example/tiktok",
  facebook: "https://www.orvella.example/facebook",
  youtube: "https://www.orvella.example/youtube",
  xiaohongshu: "https://www.orvella.example/xiaohongshu",
  googleReviews: "https://www.orvella.example/google-reviews",
};

/**
 * Derived from the defaults, so a misspelt setting name is a type error wherever it is used.
 */
type SettingName = keyof typeof DEFAULTS;
export type Settings = Readonly<Record<SettingName, string>>;

/** "businessService" is set by VITE_BUSINESS_SERVICE. */
export const toVariableName = (name: string) =>
  `VITE_${name.replace(/[A-Z]/g, (letter) => `_${letter}`).toUpperCase()}`;

export function readSettings(variables: Record<string, unknown>, pageOrigin: string): Settings {
  const settings = Object.entries(DEFAULTS).map(([name, fallback]) => {
    // identityUserPoolId, for one, is looked up as VITE_IDENTITY_USER_POOL_ID.
    const given = variables[toVariableName(name)];
    // A variable that is absent, not text or only spaces leaves the default in force, so a
    // deployment cannot blank out a setting that has one. Spaces around a given value are dropped
    // before the test for a slash below, which they would otherwise defeat.
    const value = typeof given === "string" && given.trim() !== "" ? given.trim() : fallback;
    // This comes after the choice, so given values and defaults are completed alike: "/" becomes
    // the origin with a slash. Addresses with a scheme and plain words pass unchanged.
    return [name, value.startsWith("/") ? `${pageOrigin}${value}` : value];
  });
  // Object.fromEntries loses the names of the keys. The cast gives them back, and holds because
  // the entries were made from DEFAULTS.
  return Object.fromEntries(settings) as Settings;
}

// Plain Node.js has neither variables nor a page, and needs whole addresses all the same.
export const SETTINGS = readSettings(
  import.meta.env ?? {},
  globalThis.location?.origin ?? "http://localhost:4400",
);
