/*
 * Shows a collection's settings in an overlay whose open state lives in the collection's store, so
 * a control elsewhere that shares the store can open it. The settings themselves are imported on
 * demand, with a skeleton 400 high as the fallback. The props pass through to them unchanged.
 */
import { useEffect } from "react";
import { useTranslation } from "react-i18next";
import { loadOnDemand } from "../../behaviour/loadOnDemand.tsx";
import { PartNotLoaded } from "../../loader/PartNotLoaded.tsx";
import { Skeleton } from "../../loader/Skeleton.tsx";
import { Overlay } from "../../overlays/Overlay.tsx";
import { SectionHeader } from "../../typography/SectionHeader.tsx";
import { useCollectionState } from "../store/TableStoreContext.ts";
import type { CollectionSettingsProps } from "./CollectionSettings.tsx";

const Settings = loadOnDemand(async () => (await import("./CollectionSettings.tsx")).CollectionSettings, {
  fallback: <Skeleton skeletonMinHeight={400} />,
  Failure: PartNotLoaded,
});

/** Arranges the nearest collection to a person's liking. Every change shows at once. */
export function CollectionSettingsDrawer(settings: CollectionSettingsProps) {
  const { t } = useTranslation();
  const isOpen = useCollectionState((state) => state.isSettingsOpen);
  const setOpen = useCollectionState((state) => state.setIsSettingsOpen);
  // Runs after mounting, whether the drawer is open or not, and not again on later renders, so
  // that preparing does not wait for the first opening.
  useEffect(Settings.prepare, []);
  return (
    <Overlay
      isOpen={isOpen}
      setOpen={setOpen}
      header={<SectionHeader description={t("CollectionSettingsDescription")}>{t("Settings")}</SectionHeader>}
    >
      <Settings {...settings} />
    </Overlay>
  );
}
