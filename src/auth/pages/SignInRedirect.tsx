import { Navigate } from "react-router";
import { ROUTES } from "../../core/addresses/ROUTES.ts";

/** Stands where the iPhone app has no page. */
export const SignInRedirect = () => <Navigate to={ROUTES.AUTH_SIGN_IN} replace />;
