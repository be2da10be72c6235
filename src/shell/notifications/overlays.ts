/*
 * Maps the drawer's name to a function that loads its code when called.
 */
import type { ShellOverlays } from "../frame/overlays/ShellOverlays.ts";

export const overlays: ShellOverlays = {
  NOTIFICATION_DRAWER: async () => (await import("./NotificationDrawer.tsx")).NotificationDrawer,
};
