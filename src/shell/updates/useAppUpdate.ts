import { useStore } from "zustand";
import { isNativeRuntime } from "../../core/device/phoneShell.ts";
import { appUpdateStore } from "./appUpdateStore.ts";
import { checkForNativeUpdate, openStore } from "./nativeUpdates.ts";
import { checkForWebUpdate, performWebUpdate } from "./webUpdates.ts";

/** For whoever offers the update. In the phone shell it is found in the app store. */
export const useAppUpdate = () => ({
  ...useStore(appUpdateStore),
  ...(isNativeRuntime()
    ? { checkForUpdates: checkForNativeUpdate, performUpdate: openStore }
    : { checkForUpdates: checkForWebUpdate, performUpdate: performWebUpdate }),
});
