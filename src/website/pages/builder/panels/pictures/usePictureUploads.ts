import { useEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import { callAddAsset } from "../../../../../core/assets/callAddAsset.ts";
import { useAppContext } from "../../../../../core/session/AppContext.ts";
import { useMiniprogramCustomisationContext } from "../../state/MiniprogramCustomisationContext.ts";
import { useBuilderToast } from "../useBuilderToast.ts";

/** Stores pictures as soon as they are picked. */
export function usePictureUploads() {
  const { t } = useTranslation();
  const tell = useBuilderToast();
  const { uploads } = useMiniprogramCustomisationContext();
  const businessId = useAppContext().business?.businessId;
  const [running, setRunning] = useState(0);
  /** What was just sent need not be fetched again to be shown. */
  const [previews] = useState(() => new Map<string, string>());
  useEffect(
    () => () => {
      for (const address of previews.values()) URL.revokeObjectURL(address);
    },
    [previews],
  );

  async function store(file: File): Promise<string | undefined> {
    if (!businessId) return undefined;
    const address = (await callAddAsset({ businessId, purpose: "Miniprogram", file }))?.publicUrl;
    if (address) previews.set(address, URL.createObjectURL(file));
    return address;
  }

  /** Hands on the addresses of those that were stored, in the order of the files. False if one was not. */
  async function storeAll(files: File[], onStored: (addresses: string[]) => void): Promise<boolean> {
    const stored = (await Promise.all(files.map(store))).filter((address) => address !== undefined);
    setRunning((count) => count - files.length);
    if (stored.length > 0) {
      onStored(stored);
      tell("success", t("ImageUploadedSuccessfully"));
    }
    const areAllStored = stored.length === files.length;
    if (!areAllStored) tell("danger", t("FailedToUploadImage"));
    return areAllStored;
  }

  return {
    running,
    previewOf: (address: string) => previews.get(address) ?? address,
    upload(files: File[], onStored: (addresses: string[]) => void): void {
      setRunning((count) => count + files.length);
      uploads.add(storeAll(files, onStored));
    },
  };
}
