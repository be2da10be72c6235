import { ROUTES } from "../core/addresses/ROUTES.ts";
import type { AreaRoute, BuildRoutes } from "../shell/pages/AreaRoute.ts";

export const buildRoutes: BuildRoutes = () => [
  page(ROUTES.AUTH_SIGN_IN, "Sign In", async () => (await import("./pages/SignInPage.tsx")).SignInPage),
  page(
    ROUTES.AUTH_OTP,
    "One-time PIN",
    async () => (await import("./pages/OtpSignInPage.tsx")).OtpSignInPage,
  ),
];

const page = (path: string, moduleName: string, load: AreaRoute["load"]): AreaRoute => ({
  path,
  moduleName,
  moduleCategory: "auth",
  load,
});
