import { createContext } from "react";

/** Whether the member may see what the page is about. Its header stands there either way. */
export const PageAccessContext = createContext(true);
