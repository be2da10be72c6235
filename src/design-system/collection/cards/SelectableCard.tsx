import clsx from "clsx";
import { type ReactNode, useId } from "react";
import { useTranslation } from "react-i18next";
import { PressArea } from "../../behaviour/PressArea.tsx";
import { TableCheckbox } from "../table/TableCheckbox.tsx";
import styles from "./SelectableCard.module.css";
import { useCardPress } from "./useCardPress.ts";

export interface SelectableCardProps {
  children: ReactNode;
  isSelected: boolean;
  onSelectionChange(): void;
  /** Opens what the card shows. */
  onPress?(): void;
  /** Something is selected: a tap selects more. */
  isSelectionMode?: boolean;
}

/** A card that opens when pressed, and is selected by its checkbox or by a finger that rests on it. */
export function SelectableCard(props: SelectableCardProps) {
  const { children, isSelected, onSelectionChange, onPress, isSelectionMode } = props;
  const { t } = useTranslation();
  const id = useId();
  const { press, ...gestures } = useCardPress(props);
  const content = { ...gestures, id, className: styles.content, children };
  const selectOnly = { ...content, onClick: press };
  return (
    <div className={clsx(styles.card, isSelected && styles.selected, isSelectionMode && styles.selecting)}>
      {onPress ? <PressArea {...content} onPress={press} /> : <div {...selectOnly} />}
      <div className={styles.tick}>
        <TableCheckbox
          aria-label={t("SelectCard")}
          aria-describedby={id}
          isSelected={isSelected}
          onChange={onSelectionChange}
          onKeyDown={(event) => {
            if (event.key !== "Enter") return;
            event.preventDefault();
            onSelectionChange();
          }}
        />
      </div>
    </div>
  );
}
