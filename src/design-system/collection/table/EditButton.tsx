/*
 * Draws a small edit button that passes its press to the caller and is left out of the tab order,
 * so tabbing does not stop at it.
 */
import { useTranslation } from "react-i18next";
import { IconButton } from "../../buttons/IconButton.tsx";
import styles from "./EditButton.module.css";

/** Stands in the corner of a cell. */
export function EditButton({ onPress }: { onPress(): void }) {
  const { t } = useTranslation();
  return (
    <span className={styles.corner}>
      <IconButton
        iconName="edit"
        $size="small"
        aria-label={t("Edit")}
        excludeFromTabOrder
        onPress={onPress}
      />
    </span>
  );
}
