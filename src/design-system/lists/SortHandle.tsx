/*
 * Draws the button by which an entry is dragged, named for screen readers by the entry's place.
 */
import { useTranslation } from "react-i18next";
import type { IconName } from "../icons/ICON_REGISTRY.ts";
import { Icon } from "../icons/Icon.tsx";
import styles from "./sortableFieldArray.module.css";
import type { useSortEntry } from "./useSortEntry.ts";

export type SortHandleProps = ReturnType<typeof useSortEntry>["handleProps"] & {
  /** Of its entry, counted from 1. */
  place: number;
  iconName?: IconName;
};

export function SortHandle({ place, iconName = "drag", ...handle }: SortHandleProps) {
  const { t } = useTranslation();
  // The label comes after the spread props, so nothing in them can replace it. The sorting hook's
  // ref and listeners must reach this button, or no drag can start from it.
  return (
    <button type="button" className={styles.handle} {...handle} aria-label={t("EntryToMove", { place })}>
      <Icon iconName={iconName} />
    </button>
  );
}
