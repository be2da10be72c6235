/*
 * Frames a form's document in an overlay and decides what stands in its body: a loader, the
 * document, or a word on why it is not there. The caller brings the loaded state and the function
 * that draws the document.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { Button } from "../../../../design-system/buttons/Button.tsx";
import { Loader } from "../../../../design-system/loader/Loader.tsx";
import { Overlay, type OverlayProps } from "../../../../design-system/overlays/Overlay.tsx";
import { FailureBanner } from "../../../../design-system/toasts/FailureBanner.tsx";
import { SectionHeader } from "../../../../design-system/typography/SectionHeader.tsx";
import styles from "./smartForm.module.css";
import type { SmartFormDocument } from "./useSmartFormDocument.ts";

/**
 * The overlay is drawn as open without condition, so setOpen has to make the owner unmount this
 * dialog.
 */
export interface SmartFormDialogProps extends Pick<OverlayProps, "setOpen" | "cancelAction" | "doneAction"> {
  label: string;
  document: SmartFormDocument;
  /**
   * Called only once loading is over and there is an address.
   */
  renderDocument: (pdfUrl: string) => ReactNode;
}

/** As large as the screen, for there is a document in it. */
export function SmartFormDialog({ label, document, renderDocument, ...overlay }: SmartFormDialogProps) {
  const { t } = useTranslation();
  const { template, pdfUrl, isLoading, error, refetch } = document;

  // The order matters: an address wins over an error, so a document that is there stays in view
  // even if error is set as well.
  function drawBody() {
    if (isLoading) return <Loader />;
    if (pdfUrl) return renderDocument(pdfUrl);
    const retry = (
      <Button $size="small" onPress={() => void refetch()}>
        {t("TryAgain")}
      </Button>
    );
    return error ? <FailureBanner failure={error} actions={retry} /> : t("DocumentNotOpened");
  }

  // The caller's overlay props are spread first, so that they cannot replace the fixed ones after
  // them.
  return (
    <Overlay
      {...overlay}
      isOpen
      header={<SectionHeader description={template.filename}>{label}</SectionHeader>}
      aria-label={label}
      maxWidthPercentage={95}
      maxHeightPercentage={100}
      actualHeightPercentage={95}
      disableBodyScroll
    >
      <div className={styles.body}>{drawBody()}</div>
    </Overlay>
  );
}
