import { type ReactNode, useEffect } from "react";
import { useTranslation } from "react-i18next";
import { useStableCallback } from "../behaviour/useStableCallback.ts";
import { Skeleton } from "../loader/Skeleton.tsx";
import { Text } from "../typography/Text.tsx";
import styles from "./PdfPage.module.css";
import { usePdfDocument } from "./usePdfDocument.ts";
import { usePdfPage } from "./usePdfPage.ts";

export type PdfPageProps = {
  /** Of the document: a web address, or that of a picked file. */
  address: string;
  /** From 1. */
  pageNumber?: number | undefined;
  scale?: number | undefined;
  onLoaded?: ((document: { pageCount: number }) => void) | undefined;
  /** Lies over the page, whose top left corner is its origin. */
  children?: ReactNode;
};

/** One page of a PDF file, as it would be printed. The document stays open while its pages are turned. */
export function PdfPage({ address, pageNumber = 1, scale = 1, onLoaded, children }: PdfPageProps) {
  const { t } = useTranslation();
  const { pdf, hasFailed } = usePdfDocument(address);
  const page = usePdfPage({ pdf, pageNumber, scale });
  const reportLoaded = useStableCallback(onLoaded);

  useEffect(() => {
    if (pdf) reportLoaded({ pageCount: pdf.numPages });
  }, [pdf, reportLoaded]);

  return (
    <div className={styles.page} style={{ width: page.width, height: page.height }}>
      <div
        ref={page.sheetRef}
        role="img"
        aria-label={t("DocumentPage", { number: pageNumber })}
        className={styles.sheet}
        hidden={!page.isDrawn}
      />
      {page.isDrawn && children}
      {hasFailed || page.hasFailed ? (
        <Text $colorTheme="subtle" className={styles.failure}>
          {t("DocumentNotOpened")}
        </Text>
      ) : (
        !page.isDrawn && <Skeleton style={{ height: "100%" }} />
      )}
    </div>
  );
}
