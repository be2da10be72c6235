/*
 * Makes the store that holds the id of the chosen snapshot and keeps it on the device. What is
 * read back passes through a check before it becomes state: anything but a string turns into null,
 * which the layout takes as no choice yet. The entry's name and its version together decide
 * whether a stored choice is found again.
 */
import { createStore } from "zustand";
import { devtools, persist } from "zustand/middleware";
import { DEVTOOLS_ENABLED } from "../../../../core/configuration/buildFlags.ts";
import { keepStoreIn } from "../../../../core/storage/keepStoreIn.ts";
import { firstPictureStorage } from "../../../../core/storage/persistStorage.ts";
import { createPersonalStorage } from "../../../../core/storage/personalData.ts";

interface PackagesReportState {
  /** The device remembers it: the summary and the packages' own pages are about the same snapshot. */
  selectedSnapshotId: string | null;
  onSelectedSnapshotIdChange: (snapshotId: string) => void;
}

/**
 * The part that is written to the device; the setter is a function and cannot be stored.
 */
type Kept = Pick<PackagesReportState, "selectedSnapshotId">;

const NAME = "tessaro-reports-packages";

export const createPackagesReportStore = () =>
  createStore<PackagesReportState>()(
    devtools(
      persist(
        (set) => ({
          selectedSnapshotId: null,
          // The false merges the id into the state. With true it would replace the whole state,
          // this setter included.
          onSelectedSnapshotIdChange: (selectedSnapshotId) =>
            set({ selectedSnapshotId }, false, "packagesReport/onSelectedSnapshotIdChange"),
        }),
        {
          name: NAME,
          version: 2,
          storage: keepStoreIn(
            { ...createPersonalStorage(), getItem: firstPictureStorage.getItem },
            2,
            ({ selectedSnapshotId }: Partial<Kept>): Kept => ({
              selectedSnapshotId: typeof selectedSnapshotId === "string" ? selectedSnapshotId : null,
            }),
          ),
          // Must give the same shape that the check above accepts, or a choice would be lost on
          // the next visit.
          partialize: ({ selectedSnapshotId }): Kept => ({ selectedSnapshotId }),
        },
      ),
      { name: NAME, enabled: DEVTOOLS_ENABLED },
    ),
  );
