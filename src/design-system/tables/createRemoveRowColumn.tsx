import { VisuallyHidden } from "react-aria/VisuallyHidden";
import { useTranslation } from "react-i18next";
import { IconButton } from "../buttons/IconButton.tsx";
import { BUILT_IN_COLUMN } from "../collection/table/BUILT_IN_COLUMN.ts";
import type { ColumnDefinition } from "../collection/table/ColumnDefinition.ts";

/** A column whose button removes the record of its row. */
export const createRemoveRowColumn = <Item extends { id: string }>({
  remove,
  isKept,
}: {
  remove: (id: string) => void;
  /** Such a row has no button. */
  isKept?: ((item: Item) => boolean) | undefined;
}): ColumnDefinition<Item> => ({
  id: BUILT_IN_COLUMN.ACTION,
  size: 56,
  minSize: 56,
  header: RemoveHeader,
  meta: { centeredHeader: true, customisableHeader: false },
  cell: ({ item }) => !isKept?.(item) && <RemoveCell onPress={() => remove(item.id)} />,
});

/** Looks empty, but a screen reader says what the column is for. */
function RemoveHeader() {
  const { t } = useTranslation();
  return <VisuallyHidden>{t("Delete")}</VisuallyHidden>;
}

function RemoveCell({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation();
  return <IconButton iconName="delete" $color="danger" buttonName={t("Delete")} onPress={onPress} />;
}
