/*
 * Draws the settings of a collection in a drawer: its layout, the size of its cards and its
 * columns. The columns and the present layout come in as props, while changes to layout and card
 * size go to the collection's store. What is offered depends on the modes that the page has and on
 * the one in use.
 */
import { useTranslation } from "react-i18next";
import { DrawerMobileContent } from "../../overlays/DrawerMobileContent.tsx";
import { Text } from "../../typography/Text.tsx";
import { CARD_GRID_SIZE } from "../logic/CARD_GRID_SIZE.ts";
import { VIEW_MODE } from "../logic/VIEW_MODE.ts";
import { useCollectionState } from "../store/TableStoreContext.ts";
import type { ColumnDefinition } from "../table/ColumnDefinition.ts";
import { SettingChoice } from "./SettingChoice.tsx";
import { SortableColumns } from "./SortableColumns.tsx";
import styles from "./settings.module.css";
import { VIEW_MODE_OPTIONS } from "./VIEW_MODE_OPTIONS.ts";

/**
 * The labels are translation keys, not texts to show.
 */
const CARD_SIZES = [
  { value: CARD_GRID_SIZE.COMPACT, i18nLabel: "Compact" },
  { value: CARD_GRID_SIZE.DEFAULT, i18nLabel: "Default" },
  { value: CARD_GRID_SIZE.COMFORTABLE, i18nLabel: "Comfortable" },
] as const;

export interface CollectionSettingsProps {
  /** Those of the page. */
  columns: readonly ColumnDefinition[];
  /** The form that the collection has now. */
  viewMode: VIEW_MODE;
  /** Those that the page has. */
  offeredModes: readonly VIEW_MODE[];
}

/**
 * The layout shown as chosen is the prop, not a state kept here, so the caller has to hand down
 * the new mode after a change.
 */
export function CollectionSettings({ columns, viewMode, offeredModes }: CollectionSettingsProps) {
  const { t } = useTranslation();
  const setViewMode = useCollectionState((state) => state.setViewMode);
  // Unlike the layout, the card size is both read from the store and written to it.
  const cardGridSize = useCollectionState((state) => state.cardGridSize);
  const setCardGridSize = useCollectionState((state) => state.setCardGridSize);
  // With a single offered mode the whole first block is left out, card sizes included. The layouts
  // keep the order of VIEW_MODE_OPTIONS, whatever the order of offeredModes.
  return (
    <DrawerMobileContent className={styles.settings}>
      {offeredModes.length > 1 && (
        <div className={styles.choices}>
          <SettingChoice
            title={t("Layout")}
            options={VIEW_MODE_OPTIONS.filter(({ value }) => offeredModes.includes(value))}
            value={viewMode}
            onChange={setViewMode}
          />
          {viewMode === VIEW_MODE.CARD && (
            <SettingChoice
              title={t("CardSize")}
              options={CARD_SIZES}
              value={cardGridSize}
              onChange={setCardGridSize}
            />
          )}
        </div>
      )}
      <section className={styles.section}>
        <Text $preset="h5" role="heading" aria-level={3}>
          {t("ColumnPreferences")}
        </Text>
        <SortableColumns columns={columns} />
      </section>
    </DrawerMobileContent>
  );
}
