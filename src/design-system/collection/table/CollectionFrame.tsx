/*
 * Lays out one scrolling form of a collection, with a note above it while the loaded records are
 * sorted here and more are still to come. It watches the store directly and scrolls the form to
 * its top when the sorting or a filter changes. For that the scrolling element must be the first
 * child handed in.
 */
import clsx from "clsx";
import { type ReactNode, useEffect, useRef } from "react";
import { useTranslation } from "react-i18next";
import { Text } from "../../typography/Text.tsx";
import { isServiceOrder } from "../logic/sortItems.ts";
import type { TableColumn } from "../logic/TableColumn.ts";
import { useTableState, useTableStoreContext } from "../store/TableStoreContext.ts";
import styles from "./CollectionFrame.module.css";

export interface CollectionFrameProps {
  /** The one element that scrolls. */
  children: ReactNode;
  className?: string;
  columns: readonly TableColumn[];
  loadedCount: number;
  hasNextPage?: boolean;
}

/** What brings other records to the top. */
const ARRANGEMENT = ["t_sorting", "ec_filterText", "ec_filterQuery"];

/** As high as the page leaves room. Says so when an order holds for a part of the records alone. */
export function CollectionFrame(props: CollectionFrameProps) {
  const { children, className, columns, loadedCount, hasNextPage } = props;
  const { t } = useTranslation();
  // The selector yields a boolean, so a new sorting redraws the frame only when the answer flips.
  const isSortedHere = useTableState(({ t_sorting }) => !isServiceOrder({ sorting: t_sorting, columns }));
  const { store } = useTableStoreContext();
  const form = useRef<HTMLDivElement>(null);
  useEffect(
    () =>
      store.subscribe((state, last) => {
        // Compares by identity, so other changes, such as a tick, leave the scroll position alone.
        const isArrangedAnew = ARRANGEMENT.some(
          (name) => Reflect.get(state, name) !== Reflect.get(last, name),
        );
        // Both lookups may find nothing, in which case nothing scrolls.
        if (isArrangedAnew) form.current?.firstElementChild?.scrollTo({ top: 0 });
      }),
    [store],
  );
  return (
    <div className={clsx(styles.frame, className)}>
      {isSortedHere && hasNextPage && (
        <Text $preset="subtitle" className={styles.note}>
          {t("SortsLoadedOnly", { count: loadedCount })}
        </Text>
      )}
      <div ref={form} className={styles.form}>
        {children}
      </div>
    </div>
  );
}
