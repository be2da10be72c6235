/*
 * Draws a search overlay whose head holds the caller's actions and a close button, with the search
 * box and the results below. The actions are moved up into the head, so the box gets
 * `actions={undefined}` after the spread to keep them from appearing twice.
 */
import { useTranslation } from "react-i18next";
import { SolidButton } from "../buttons/SolidButton.tsx";
import { AriaDialog } from "./AriaDialog.tsx";
import { ModalOverlay } from "./ModalOverlay.tsx";
import { ModalSearchBox } from "./ModalSearchBox.tsx";
import type { SearchModalProps } from "./SearchModal.tsx";
import { SearchResults } from "./SearchResults.tsx";
import styles from "./search.module.css";

/** A search over the page of a phone. It lists what it finds itself. */
export function MobileSearchModal<Result>({ modalSearchProps, ...modal }: SearchModalProps<Result>) {
  const { t } = useTranslation();
  if (!modal.isOpen) return null;
  // The JSX children take precedence over any `children` in the spread, so those of the caller are
  // not drawn. Without `modalSearchProps` the box still appears, but no results panel.
  return (
    <ModalOverlay {...modal} modalAnchor="absolute">
      <AriaDialog aria-label="search" className={styles.narrow}>
        <div className={styles.head}>
          <div>{modalSearchProps?.actions}</div>
          <SolidButton iconName="close" aria-label={t("Close")} onPress={() => modal.setOpen(false)} />
        </div>
        <ModalSearchBox {...modalSearchProps} actions={undefined} />
        {modalSearchProps && <SearchResults {...modalSearchProps} />}
      </AriaDialog>
    </ModalOverlay>
  );
}
