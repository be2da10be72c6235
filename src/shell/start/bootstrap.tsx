import { StrictMode } from "react";
import { createRoot } from "react-dom/client";
import { startTexts } from "../../core/texts/startTexts.ts";
import { sleep } from "../../core/values/sleep.ts";
import { RootErrorBoundary } from "../errors/RootErrorBoundary.tsx";
import { reloadForPageCode } from "../errors/reloadForPageCode.ts";
import { StandaloneErrorPage } from "../errors/StandaloneErrorPage.tsx";
import { fillEmptyRoot } from "../index-page/fillEmptyRoot.ts";
import { AppProviders } from "./AppProviders.tsx";
import { initNativeShell } from "./initNativeShell.ts";
import { migrateToDevicePreferences } from "./migrateToDevicePreferences.ts";

const LONGEST_WAIT_FOR_TEXTS = 3000; // milliseconds

/** Starts the program step by step. A step that fails is reported and the next one runs all the same. */
export async function bootstrap(): Promise<void> {
  window.__debugLog?.("bootstrap-start");
  await runStep("initNativeShell", initNativeShell);
  await runStep("migrateToDevicePreferences", migrateToDevicePreferences);
  if (isReturnFromHostedSignIn()) await runStep("completeSignIn", loadIdentityClient);
  // The index page shows the loader meanwhile, and nothing is drawn twice.
  await Promise.race([startTexts(), sleep(LONGEST_WAIT_FOR_TEXTS)]);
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

function render() {
  const root = document.getElementById("root");
  if (root === null) throw new Error("The page has no root element");
  const isBare = isStyleMissing();
  if (isBare && reloadForPageCode()) return;
  createRoot(root).render(
    <StrictMode>
      <RootErrorBoundary>
        {isBare ? (
          <StandaloneErrorPage error={new Error("The style sheet did not arrive")} />
        ) : (
          <AppProviders />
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
