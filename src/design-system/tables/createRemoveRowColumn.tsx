import { useTranslation } from "react-i18next";
import { IconButton } from "../buttons/IconButton.tsx";
import { BUILT_IN_COLUMN } from "../collection/table/BUILT_IN_COLUMN.ts";
import type { ColumnDefinition } from "../collection/table/ColumnDefinition.ts";
import styles from "./staticTable.module.css";

/** A column whose button removes the record of its row. */
export const createRemoveRowColumn = <Item extends { id: string }>({
  remove,
}: {
  remove: (id: string) => void;
}): ColumnDefinition<Item> => ({
  id: BUILT_IN_COLUMN.ACTION,
  size: 56,
  minSize: 56,
  header: "",
  meta: { centeredHeader: true, customisableHeader: false },
  cell: ({ item }) => <RemoveCell onPress={() => remove(item.id)} />,
});

function RemoveCell({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation();
  return (
    <div className={styles.remove}>
      <IconButton iconName="delete" $color="danger" buttonName={t("Delete")} onPress={onPress} />
    </div>
  );
}
