import { useEffect, useLayoutEffect, useRef, useState } from "react";
import { useFormContext } from "react-hook-form";
import type { MiniprogramPreviewMessage } from "../../../../contracts/miniSite.ts";
import { toServiceTabs } from "../../records/toServiceTabs.ts";

export interface PreviewSync {
  /** The message that is sent again, for a site that begins to listen late, follows each change and not the start alone. */
  repeatsChanges?: boolean;
}

const REPEAT_AFTER_MS = 1500;

/** Sends the looks and settings of the form around to the site at `address`, at once and with each change. */
export function useMiniprogramPreviewSync(address: string, { repeatsChanges = false }: PreviewSync) {
  const iframeRef = useRef<HTMLIFrameElement>(null);
  // Another branch's site has to load first.
  const [loadedAddress, setLoadedAddress] = useState("");
  const iframeLoaded = address !== "" && loadedAddress === address;
  const { getValues, subscribe } = useFormContext<MiniprogramPreviewMessage>();

  useLayoutEffect(() => {
    const frame = iframeRef.current;
    const tell = () => setLoadedAddress(address);
    frame?.addEventListener("load", tell);
    return () => frame?.removeEventListener("load", tell);
  }, [address]);

  useEffect(() => {
    if (!iframeLoaded) return;
    const { origin } = new URL(address);
    let sent = "";
    let timer: ReturnType<typeof setTimeout>;

    function repeatLater() {
      clearTimeout(timer);
      timer = setTimeout(post, REPEAT_AFTER_MS);
    }
    function post() {
      sent = toText(getValues());
      iframeRef.current?.contentWindow?.postMessage(JSON.parse(sent), origin);
    }
    function postChange() {
      if (toText(getValues()) === sent) return;
      post();
      if (repeatsChanges) repeatLater();
    }

    post();
    repeatLater();
    // One edit may write several fields.
    const leave = subscribe({ formState: { values: true }, callback: () => queueMicrotask(postChange) });
    return () => {
      leave();
      clearTimeout(timer);
    };
  }, [iframeLoaded, address, repeatsChanges, getValues, subscribe]);

  return { iframeRef, iframeLoaded };
}

/** Without the key of the payment gateway, which no page but its own may see. */
function toText({ theme, serviceDisplayConfig, websiteClientSettings }: MiniprogramPreviewMessage): string {
  const settings = websiteClientSettings && { ...websiteClientSettings, byoApiKey: undefined };
  return JSON.stringify({
    theme,
    serviceDisplayConfig: toServiceTabs(serviceDisplayConfig),
    websiteClientSettings: settings,
  });
}
