/*
 * Warns above a list that its last read failed while older records are still on show, and offers
 * to try again. It keeps no state and follows `list` alone.
 */
import { useTranslation } from "react-i18next";
import { Button } from "../../buttons/Button.tsx";
import { createErrorToast } from "../../toasts/createErrorToast.ts";
import { Toast } from "../../toasts/Toast.tsx";
import styles from "../table/AppTable.module.css";
import type { ListSource } from "./ListSource.ts";

/** Says so while a list shows what it held before, because it could not be read anew. */
export function StaleListBanner({ list }: { list: ListSource<unknown> }) {
  const { t } = useTranslation();
  const { error, data, refetch, isFetching } = list;
  // Without records there is nothing outdated to warn of; `EmptyCollection` has the words for a
  // failed read that left the list empty.
  if (!error || data.length === 0) return null;
  return (
    <div role="alert" className={styles.padded}>
      <Toast
        {...createErrorToast({ error }, { title: t("ListNotRefreshed") })}
        variant="banner"
        color="warning"
        hideClose
        moreActions={
          <Button $size="small" $isLoading={isFetching} onPress={() => void refetch()}>
            {t("TryAgain")}
          </Button>
        }
      />
    </div>
  );
}
