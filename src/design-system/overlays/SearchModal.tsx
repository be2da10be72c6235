/*
 * Draws a search overlay with the box above the caller's children and a close button beside that
 * column. It passes `modalSearchProps` to the box alone and does not list the results itself, so
 * the caller has to supply a panel such as `SearchResults` as a child.
 */
import { useTranslation } from "react-i18next";
import { SolidButton } from "../buttons/SolidButton.tsx";
import { AriaDialog } from "./AriaDialog.tsx";
import { ModalOverlay } from "./ModalOverlay.tsx";
import { ModalSearchBox } from "./ModalSearchBox.tsx";
import type { ModalSearchProps } from "./ModalSearchProps.ts";
import type { ModalProps } from "./OverlayProps.ts";
import styles from "./search.module.css";

export type SearchModalProps<Result = never> = ModalProps & {
  modalSearchProps?: ModalSearchProps<Result> | undefined;
};

/** A search over the page. What it finds is shown by the children. */
export function SearchModal<Result>({ modalSearchProps, children, ...modal }: SearchModalProps<Result>) {
  const { t } = useTranslation();
  // Follows the translation hook so that the order of hooks is the same whether open or closed.
  if (!modal.isOpen) return null;
  // `modalAnchor` comes after the spread, so this overlay is placed by its own style whatever the
  // caller passes.
  return (
    <ModalOverlay {...modal} modalAnchor="absolute">
      <AriaDialog aria-label="search" className={styles.wide}>
        <div className={styles.column}>
          <ModalSearchBox {...modalSearchProps} />
          {children}
        </div>
        <SolidButton
          $color="subtle"
          iconName="close"
          aria-label={t("Close")}
          className={styles.close}
          onPress={() => modal.setOpen(false)}
        />
      </AriaDialog>
    </ModalOverlay>
  );
}
