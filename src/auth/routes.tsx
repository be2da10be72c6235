import { ROUTES } from "../core/addresses/ROUTES.ts";
import { isIOS } from "../core/device/platformInfo.ts";
import type { AreaRoute, BuildRoutes } from "../shell/pages/AreaRoute.ts";

export const buildRoutes: BuildRoutes = () => [
  page(ROUTES.AUTH_SIGN_IN, "Sign In", async () => (await import("./pages/SignInPage.tsx")).SignInPage),
  page(ROUTES.AUTH_SIGN_UP, "Sign Up", async () =>
    isIOS()
      ? (await import("./pages/SignInRedirect.tsx")).SignInRedirect
      : (await import("./pages/SignUpPage.tsx")).SignUpPage,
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
];

const page = (path: string, moduleName: string, load: AreaRoute["load"]): AreaRoute => ({
  path,
  moduleName,
  // With the shell, which whoever signs in needs next.
  moduleCategory: "base",
  load,
});
