import clsx from "clsx";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { Text } from "../../typography/Text.tsx";
import { useTableState } from "../store/TableStoreContext.ts";
import styles from "./CollectionFrame.module.css";

export interface CollectionFrameProps {
  children: ReactNode;
  className?: string;
  loadedCount: number;
  hasNextPage?: boolean;
}

/** As high as the page leaves room. Says so when an order holds for a part of the records alone. */
export function CollectionFrame({ children, className, loadedCount, hasNextPage }: CollectionFrameProps) {
  const { t } = useTranslation();
  const isSorted = useTableState((state) => state.t_sorting.length > 0);
  return (
    <div className={clsx(styles.frame, className)}>
      {isSorted && hasNextPage && (
        <Text $preset="subtitle" className={styles.note}>
          {t("SortsLoadedOnly", { count: loadedCount })}
        </Text>
      )}
      <div className={styles.form}>{children}</div>
    </div>
  );
}
