/*
 * Lists the addresses of the signed-out area and loads the code of each page only when its route
 * is opened. Asking for the list also has a side effect: it stores the campaign found in the
 * current address. The sign-up page and the brochure pass through a check that puts a redirect in
 * their place on iOS.
 */
import { ROUTES } from "../core/addresses/ROUTES.ts";
import { isIOS } from "../core/device/platformInfo.ts";
import type { AreaRoute, BuildRoutes } from "../shell/pages/AreaRoute.ts";
import { storeUTMParameters } from "./records/utmAttribution.ts";

export const buildRoutes: BuildRoutes = () => {
  // The program asks once, at its start. A moment later a redirect may have dropped the query.
  storeUTMParameters(location);
  // The list stands further down, which works because this line runs when the function is called,
  // not while the module is read.
  return PAGES;
};

/**
 * Pages made here belong to the category "auth". A page that signed-in people may need as well has
 * to be written out without it, as the last entries of the list are.
 */
const page = (path: string, moduleName: string, load: AreaRoute["load"]): AreaRoute => ({
  path,
  moduleName,
  // Nobody who is signed in needs them.
  moduleCategory: "auth",
  load,
});

/** The store of the iPhone app does not allow signing up inside it. */
const exceptOnIPhone = (load: AreaRoute["load"]) => async () =>
  isIOS() ? (await import("./pages/SignInRedirect.tsx")).SignInRedirect : load();

/**
 * Built while the module is read, so page and exceptOnIPhone must stand above it. The question
 * whether this is an iPhone is asked later, each time such a page is loaded.
 */
const PAGES: readonly AreaRoute[] = [
  page(ROUTES.AUTH_SIGN_IN, "Sign In", async () => (await import("./pages/SignInPage.tsx")).SignInPage),
  page(
    ROUTES.AUTH_SIGN_UP,
    "Sign Up",
    exceptOnIPhone(async () => (await import("./pages/SignUpPage.tsx")).SignUpPage),
  ),
  page(
    ROUTES.AUTH_CONFIRM_EMAIL,
    "Confirm Email",
    async () => (await import("./pages/ConfirmEmailPage.tsx")).ConfirmEmailPage,
  ),
  page(
    ROUTES.AUTH_FORGET_PASSWORD,
    "Forget Password",
    async () => (await import("./pages/ForgetPasswordPage.tsx")).ForgetPasswordPage,
  ),
  page(
    ROUTES.AUTH_FORGET_PASSWORD_CONFIRM,
    "Forget Password Confirm",
    async () => (await import("./pages/ForgetPasswordConfirmPage.tsx")).ForgetPasswordConfirmPage,
  ),
  page(
    ROUTES.AUTH_CONFIRM_PASSWORD_RESET,
    "Confirm Password Reset",
    async () => (await import("./pages/ConfirmPasswordResetPage.tsx")).ConfirmPasswordResetPage,
  ),
  page(
    ROUTES.AUTH_OTP,
    "One-time PIN",
    async () => (await import("./pages/OtpSignInPage.tsx")).OtpSignInPage,
  ),
  page(ROUTES.AUTH_JOIN, "Join", async () => (await import("./pages/JoinPage.tsx")).JoinPage),
  page(
    ROUTES.AUTH_JOIN_CONFIRM,
    "Join Confirm",
    async () => (await import("./pages/JoinConfirmPage.tsx")).JoinConfirmPage,
  ),
  {
    path: ROUTES.BROCHURE,
    moduleName: "Brochure",
    load: exceptOnIPhone(async () => (await import("./pages/brochure/BrochurePage.tsx")).BrochurePage),
  },
  {
    path: "/integrations/google/opt-out",
    moduleName: "Google Opt-Out",
    // Without a category, as somebody who is signed in may come here too.
    load: async () => (await import("./pages/GoogleOptOutPage.tsx")).GoogleOptOutPage,
  },
  {
    path: "/account/delete-request",
    moduleName: "Account Delete Request",
    load: async () => (await import("./pages/AccountDeleteRequestPage.tsx")).AccountDeleteRequestPage,
  },
];
