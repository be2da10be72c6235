import clsx from "clsx";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { Text } from "../../typography/Text.tsx";
import { isServiceOrder } from "../logic/sortItems.ts";
import type { TableColumn } from "../logic/TableColumn.ts";
import { useTableState } from "../store/TableStoreContext.ts";
import styles from "./CollectionFrame.module.css";

export interface CollectionFrameProps {
  children: ReactNode;
  className?: string;
  columns: readonly TableColumn[];
  loadedCount: number;
  hasNextPage?: boolean;
}

/** As high as the page leaves room. Says so when an order holds for a part of the records alone. */
export function CollectionFrame(props: CollectionFrameProps) {
  const { children, className, columns, loadedCount, hasNextPage } = props;
  const { t } = useTranslation();
  const isSortedHere = useTableState(({ t_sorting }) => !isServiceOrder({ sorting: t_sorting, columns }));
  return (
    <div className={clsx(styles.frame, className)}>
      {isSortedHere && hasNextPage && (
        <Text $preset="subtitle" className={styles.note}>
          {t("SortsLoadedOnly", { count: loadedCount })}
        </Text>
      )}
      <div className={styles.form}>{children}</div>
    </div>
  );
}
