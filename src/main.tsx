/*
 * Sets up typeface, input listeners, texts and reports, then boots the app and shows a failure of
 * that on the page. What is marked void is not waited for, so booting may begin before it has
 * finished.
 */
import "./design-system/base.css";
import i18next from "i18next";
import { startTexts } from "./core/texts/startTexts.ts";
import { leaveKeysToInputMethod } from "./design-system/behaviour/leaveKeysToInputMethod.ts";
import { stopStrayPresses } from "./design-system/behaviour/stopStrayPresses.ts";
import { addKeptTypeface } from "./shell/start/addTypeface.ts";
import { bootstrap, showBootFailure } from "./shell/start/bootstrap.tsx";
import { startReports } from "./shell/start/startReports.ts";
import { watchInstallOffer } from "./shell/updates/usePwaInstall.ts";

window.__debugLog?.("module-start", "module executing");
void addKeptTypeface();
// Registered before the texts start, so that a language set during their start reaches the
// document too.
i18next.on("languageChanged", (language) => {
  document.documentElement.lang = language;
});
leaveKeysToInputMethod();
stopStrayPresses();
void startTexts();
void startReports();
watchInstallOffer();
bootstrap().catch((failure) => {
  console.error("[DEBUG-BOOT] bootstrap() unhandled rejection:", failure);
  showBootFailure("UNHANDLED BOOT ERROR:", failure);
});
