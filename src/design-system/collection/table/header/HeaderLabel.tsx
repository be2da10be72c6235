import { Icon } from "../../../icons/Icon.tsx";
import type { ColumnDefinition } from "../ColumnDefinition.ts";
import styles from "./header.module.css";

/** The name of a column behind its sign, or what the column draws there instead. */
export function HeaderLabel({ column: { header: Header, meta } }: { column: ColumnDefinition }) {
  return (
    <>
      {meta?.headerEmoji ? (
        <span className={styles.emoji}>{meta.headerEmoji}</span>
      ) : (
        <Icon iconName={meta?.headerIconName} size="small" />
      )}
      {typeof Header === "function" ? (
        <Header />
      ) : (
        <span className={styles.name} title={Header}>
          {Header}
        </span>
      )}
    </>
  );
}
