/*
 * Shows a loader during a fetch and, after a failed one, a message with a button to try again; a
 * retry hides the message while it runs. The status element is rendered even when empty, because
 * screen readers announce changes within an existing live region more reliably.
 */
import { useTranslation } from "react-i18next";
import { Button } from "../../buttons/Button.tsx";
import { Loader } from "../../loader/Loader.tsx";
import { Text } from "../../typography/Text.tsx";
import styles from "./NextPageStatus.module.css";
import type { NextPages } from "./useNextPages.ts";

/** Stands behind the last record, and says whether more are coming. */
export function NextPageStatus({ fetchNextPage, isFetchingNextPage, isFetchNextPageError }: NextPages) {
  const { t } = useTranslation();
  return (
    <div role="status" className={styles.status}>
      {isFetchingNextPage && <Loader size="small" />}
      {isFetchNextPageError && !isFetchingNextPage && (
        <>
          <Text>{t("MoreNotLoaded")}</Text>
          <Button $size="small" onPress={() => fetchNextPage?.()}>
            {t("TryAgain")}
          </Button>
        </>
      )}
    </div>
  );
}
