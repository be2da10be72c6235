/*
 * Queues the start of the web push client and then loads its script. Nothing happens without an
 * application id for this host, or in the phone shell.
 */
import { isNativeRuntime } from "../../core/device/phoneShell.ts";
import { loadScript } from "./loadScript.ts";

interface WebPushClient {
  init(options: object): Promise<void>;
}

interface PushAppIds {
  development: string | undefined;
  production: string | undefined;
}

/** The phone shell has a push client of its own. */
export function loadPushClient(appIds: PushAppIds): void {
  const isDevelopment = ["localhost", "127.0.0.1"].includes(location.hostname);
  const appId = isDevelopment ? appIds.development : appIds.production;
  if (!appId || isNativeRuntime()) return;

  const page = window as { OneSignalDeferred?: ((client: WebPushClient) => void)[] };
  // The script works off this queue once it has loaded, so the order of arrival does not matter.
  page.OneSignalDeferred ??= [];
  page.OneSignalDeferred.push((client) =>
    client.init({
      appId,
      allowLocalhostAsSecureOrigin: isDevelopment,
      serviceWorkerPath: "push/onesignal/OneSignalSDKWorker.js",
      serviceWorkerParam: { scope: "/push/onesignal/" },
    }),
  );
  loadScript("https://cdn.onesignal.com/sdks/web/v16/OneSignalSDK.page.js");
}
