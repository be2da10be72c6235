/*
 * Ties one upload machine to a component: the machine keeps the state, and the hook passes on its
 * actions and renders its store.
 */
import { useQueryClient } from "@tanstack/react-query";
import { useEffect, useState } from "react";
import { useStore } from "zustand";
import { useStableCallback } from "../../../design-system/behaviour/useStableCallback.ts";
import { createMigrationUpload, type MigrationUploadOptions } from "./createMigrationUpload.ts";
import { refreshImported } from "./migrationSupport.ts";

/** One file's way into the business, from its upload to the last record. */
export function useMigrationUpload(options: Omit<MigrationUploadOptions, "refreshLists">) {
  const queryClient = useQueryClient();
  const buildOptions = (): MigrationUploadOptions => ({
    ...options,
    refreshLists: () => refreshImported(queryClient, options),
  });
  const readOptions = useStableCallback(buildOptions);
  // Made once and kept through later renders, while the options are asked for anew at each need.
  const [machine] = useState(() => createMigrationUpload(() => readOptions() ?? buildOptions()));
  // `watch` returns its own undoing, so unmounting marks the upload as unseen without stopping it.
  useEffect(() => machine.watch(), [machine]);
  const { upload, confirm, reset } = machine;
  return { upload, confirm, reset, ...useStore(machine.store) };
}
