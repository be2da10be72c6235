import { createContext, type ReactNode } from "react";

/**
 * Shows in place of a page whose code did not arrive, where the layout around it holds work that a reload would cost.
 * Without it the page is loaded anew by itself.
 */
export const OpenWorkContext = createContext<ReactNode>(undefined);
