// What the page does before anything is drawn. Inlined into the head of index.html, in this order.
import { followDeviceTheme, readStoredTheme, showTheme } from "../../design-system/theme/showTheme.ts";
import { type FirstFiles, fetchFirstFiles } from "./fetchFirstFiles.ts";
import { fitViewport } from "./fitViewport.ts";
import { loadAdvertisingPixel } from "./loadAdvertisingPixel.ts";
import { loadPushClient } from "./loadPushClient.ts";

/** Written in by the build. */
declare const __FIRST_FILES__: FirstFiles;

fetchFirstFiles(__FIRST_FILES__);
fitViewport();
loadPushClient({
  development: import.meta.env.VITE_PUSH_DEVELOPMENT_APP_ID,
  production: import.meta.env.VITE_PUSH_PRODUCTION_APP_ID,
});
showTheme(readStoredTheme());
followDeviceTheme();
loadAdvertisingPixel(import.meta.env.VITE_ADVERTISING_PIXEL);
