// Installing the dashboard as an app of its own, where the browser offers it.
import { useStore } from "zustand";
import { createStore } from "zustand/vanilla";
import { isStandaloneDisplay } from "../../core/device/platformInfo.ts";
import { getAndroidDeviceInfo, getIOSDeviceInfo } from "./readDeviceInfo.ts";

interface InstallPrompt extends Event {
  prompt(): Promise<void>;
  userChoice: Promise<{ outcome: "accepted" | "dismissed" }>;
}

const installStore = createStore<{ offer: InstallPrompt | null; isInstalled: boolean }>(() => ({
  offer: null,
  isInstalled: false,
}));

/** The browser offers it once, long before there is a menu to show it in. */
export function watchInstallOffer(): void {
  installStore.setState({ isInstalled: isStandaloneDisplay() });
  window.addEventListener("beforeinstallprompt", (event) => {
    event.preventDefault();
    installStore.setState({ offer: event as InstallPrompt });
  });
  window.addEventListener("appinstalled", () => installStore.setState({ isInstalled: true, offer: null }));
}

export function usePwaInstall() {
  const { offer, isInstalled } = useStore(installStore);
  const iosDevice = getIOSDeviceInfo();
  const canInstallAndroid = offer !== null;
  const canInstallIOS = iosDevice.isIOS && iosDevice.isSafari && !isInstalled;
  return {
    canInstall: canInstallAndroid || canInstallIOS,
    canInstallAndroid,
    /** There the person does it by hand, from the browser's menu. */
    canInstallIOS,
    isInstalled,
    promptInstall,
    iosDevice,
    androidDevice: getAndroidDeviceInfo(),
  };
}

async function promptInstall(): Promise<void> {
  const { offer } = installStore.getState();
  if (offer === null) return;
  await offer.prompt();
  const { outcome } = await offer.userChoice;
  if (outcome === "accepted") installStore.setState({ offer: null });
}
