import { StrictMode } from "react";
import { createRoot } from "react-dom/client";
import { endLeftSignIn } from "../../core/auth/leftSignIn.ts";
import { appQueryClient } from "../../core/cache/appQueryClient.ts";
import { keepServerCopy } from "../../core/cache/keepServerCopy.ts";
import { watchScreenSize } from "../../core/device/screenSize.ts";
import { startTexts } from "../../core/texts/startTexts.ts";
import { sleep } from "../../core/values/sleep.ts";
import { RootErrorBoundary } from "../errors/RootErrorBoundary.tsx";
import { reloadForPageCode } from "../errors/reloadForPageCode.ts";
import { StandaloneErrorPage } from "../errors/StandaloneErrorPage.tsx";
import { fillEmptyRoot } from "../index-page/fillEmptyRoot.ts";
import { createAppRouter } from "../pages/createAppRouter.tsx";
import { loadFirstPage } from "../pages/loadFirstPage.ts";
import { AppProviders } from "./AppProviders.tsx";
import { followOtherTabs } from "./followOtherTabs.ts";
import { initNativeShell } from "./initNativeShell.ts";
import { migrateToDevicePreferences } from "./migrateToDevicePreferences.ts";

/** After this the program shows its own loader and goes on as things arrive. */
const LONGEST_WAIT = 3000; // milliseconds

/** Starts the program step by step. A step that fails is reported and the next one runs all the same. */
export async function bootstrap(): Promise<void> {
  window.__debugLog?.("bootstrap-start");
  await runStep("endLeftSignIn", endLeftSignIn);
  await runStep("keepServerCopy", () => keepServerCopy(appQueryClient));
  await runStep("initNativeShell", initNativeShell);
  await runStep("migrateToDevicePreferences", migrateToDevicePreferences);
  if (isReturnFromHostedSignIn()) await runStep("completeSignIn", loadIdentityClient);
  await runStep("render", render);
  window.__debugLog?.("render-requested");
}

/** It hands over in the address, which the router is about to leave. */
const isReturnFromHostedSignIn = () => new URLSearchParams(location.search).has("state");

const loadIdentityClient = async () => void (await import("../../core/identity/identityClient.ts"));

async function runStep(name: string, step: () => void | Promise<void>): Promise<void> {
  try {
    console.log(`[DEBUG-BOOT] calling ${name}...`);
    await step();
    console.log(`[DEBUG-BOOT] ${name} done`);
  } catch (failure) {
    console.error(`[DEBUG-BOOT] ${name} FAILED:`, failure);
    if (step === render) showBootFailure("BOOT ERROR:", failure);
  }
}

async function render() {
  const root = document.getElementById("root");
  if (root === null) throw new Error("The page has no root element");
  // The form of some pages follows the screen at the start, and stays.
  const router = createAppRouter({ isMobile: watchScreenSize().read().isSmallScreen });
  // The index page shows its loader meanwhile.
  await Promise.race([Promise.all([startTexts(), loadFirstPage(router)]), sleep(LONGEST_WAIT)]);
  const isBare = isStyleMissing();
  if (isBare && (await reloadForPageCode())) return;
  followOtherTabs();
  createRoot(root).render(
    <StrictMode>
      <RootErrorBoundary>
        {isBare ? (
          <StandaloneErrorPage error={new Error("The style sheet did not arrive")} />
        ) : (
          <AppProviders router={router} />
        )}
      </RootErrorBoundary>
    </StrictMode>,
  );
}

/** Without its styles nobody could use the program. The first thing that base.css sets is the colour scheme. */
const isStyleMissing = () => getComputedStyle(document.documentElement).colorScheme === "normal";

export function showBootFailure(title: string, failure: unknown): void {
  const stack = failure instanceof Error ? failure.stack : "";
  fillEmptyRoot(`${title}\n${failure}\n\n${stack}`);
}
