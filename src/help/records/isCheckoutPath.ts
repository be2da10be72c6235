import { matchPath } from "react-router";
import { ROUTES } from "../../core/addresses/ROUTES.ts";

/** There, nothing comes between a cashier and the sale. */
export const isCheckoutPath = (path: string): boolean =>
  matchPath({ path: ROUTES.CHECKOUT, end: false }, path) !== null;
