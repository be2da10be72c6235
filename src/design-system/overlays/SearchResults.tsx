/*
 * Lists results as buttons, followed by skeleton rows while more are loading. The caller supplies
 * how a result looks, what a press does and which field identifies it.
 */
import type { Key } from "react";
import { useTranslation } from "react-i18next";
import { Loader } from "../loader/Loader.tsx";
import { Text } from "../typography/Text.tsx";
import type { ModalSearchProps } from "./ModalSearchProps.ts";
import styles from "./search.module.css";

/**
 * Fixed keys for the six skeleton rows.
 */
const ROWS_TO_COME = ["1", "2", "3", "4", "5", "6"];

/** The panel of results under a search box. */
export function SearchResults<Result>(props: ModalSearchProps<Result>) {
  const { results, idBy, renderResult, onResultClick, loading } = props;
  const { t } = useTranslation();
  // The empty message waits until loading ends, so it does not flash up before the first results.
  // The `idBy` values serve as React keys and must therefore be unique within the list.
  return (
    <div className={styles.results}>
      {results.length === 0 && !loading && (
        <Text $preset="subtitle" className={styles.nothing}>
          {t("NoResults")}
        </Text>
      )}
      {results.map((result) => (
        <button
          key={result[idBy] as Key}
          type="button"
          className={styles.result}
          onClick={() => onResultClick(result)}
        >
          {renderResult(result)}
        </button>
      ))}
      {loading &&
        ROWS_TO_COME.map((row) => (
          <div key={row} className={styles.result}>
            <Loader variant="skeleton" />
          </div>
        ))}
    </div>
  );
}
