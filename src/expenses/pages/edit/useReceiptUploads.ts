import { useState } from "react";
import { useFormContext } from "react-hook-form";
import { uploadAssetForUrl } from "../../../core/assets/callAddAsset.ts";
import { MAX_EXPENSE_RECEIPTS } from "../../records/receipts.ts";
import type { ExpenseFormValues } from "./expenseForms.ts";

/** Stores files side by side, and adds each to the receipts of the form around as it arrives. */
export function useReceiptUploads() {
  const { getValues, setValue } = useFormContext<ExpenseFormValues>();
  /** Each says in the end whether its file was stored. */
  const [running] = useState(() => new Map<File, Promise<boolean>>());
  const [uploading, setUploading] = useState(0);
  const [failedNames, setFailedNames] = useState<string[]>([]);
  const listReceipts = () => getValues("receiptUrls") ?? [];
  const setReceipts = (addresses: string[]) => setValue("receiptUrls", addresses, { shouldDirty: true });

  async function store(file: File): Promise<boolean> {
    const address = await uploadAssetForUrl({
      businessId: getValues("businessId"),
      purpose: "ExpenseReceipt",
      file,
    });
    // The form was emptied meanwhile.
    if (!running.delete(file)) return false;
    setUploading(running.size);
    if (address) setReceipts([...listReceipts(), address]);
    else setFailedNames((names) => [...names, file.name]);
    return address !== null;
  }

  return {
    uploading,
    failedNames,
    upload(files: File[]) {
      setFailedNames([]);
      const free = MAX_EXPENSE_RECEIPTS - listReceipts().length - running.size;
      for (const file of files.slice(0, Math.max(free, 0))) running.set(file, store(file));
      setUploading(running.size);
    },
    abandon() {
      running.clear();
      setUploading(0);
      setFailedNames([]);
    },
    remove: (address: string) => setReceipts(listReceipts().filter((other) => other !== address)),
    /** The receipts once no upload runs any more; undefined if one of those failed. */
    finish: async () => ((await Promise.all(running.values())).every(Boolean) ? listReceipts() : undefined),
  };
}
