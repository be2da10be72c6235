import { useQueryClient } from "@tanstack/react-query";
import { useEffect, useState } from "react";
import { useStore } from "zustand";
import { useStableCallback } from "../../../design-system/behaviour/useStableCallback.ts";
import { createMigrationUpload, type MigrationUploadOptions } from "./createMigrationUpload.ts";
import { refreshImported } from "./refreshImported.ts";

/** One file's way into the business, from its upload to the last record. */
export function useMigrationUpload(options: MigrationUploadOptions) {
  const queryClient = useQueryClient();
  const readOptions = useStableCallback(
    (): MigrationUploadOptions => ({
      ...options,
      onSuccess(status) {
        refreshImported(queryClient, options.businessId, options.dataType);
        options.onSuccess(status);
      },
    }),
  );
  const [machine] = useState(() => createMigrationUpload(() => readOptions() ?? options));
  useEffect(() => machine.watch(), [machine]);
  const { upload, confirm, reset } = machine;
  return { upload, confirm, reset, ...useStore(machine.store) };
}
