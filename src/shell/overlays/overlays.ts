/*
 * Maps the id of an overlay to a loader that imports its component on demand, so its code is
 * fetched only when the loader is called.
 */
import type { ShellOverlays } from "../frame/overlays/ShellOverlays.ts";

export const overlays: ShellOverlays = {
  LANGUAGE_DRAWER: async () => (await import("./LanguageDrawer.tsx")).LanguageDrawer,
  BRANCH_MODAL: async () => (await import("./BranchSelectDrawer.tsx")).BranchSelectDrawer,
  QUICK_ADD_DRAWER: async () => (await import("./QuickAddDrawer.tsx")).QuickAddDrawer,
  LEARN_MORE_MODAL: async () => (await import("./LearnMoreModal.tsx")).LearnMoreModal,
};
