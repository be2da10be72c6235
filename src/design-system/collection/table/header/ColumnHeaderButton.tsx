/*
 * Renders a header's button, taking its press handling from the shared hook and describing the
 * header's keys in the user's language.
 */
import clsx from "clsx";
import { useTranslation } from "react-i18next";
import type { ButtonProps } from "../../../buttons/ButtonProps.ts";
import { useButtonPress } from "../../../buttons/useButtonPress.ts";
import styles from "./header.module.css";

/** Opens the menu of a column. */
export function ColumnHeaderButton({ children, ...props }: ButtonProps) {
  const { t } = useTranslation();
  // The hook gets `isActive` too, which is read again below for the style.
  const { ref, buttonProps } = useButtonPress(props);
  return (
    <button
      {...buttonProps}
      ref={ref}
      aria-description={t("ColumnHeaderKeys")}
      className={clsx(styles.button, props.isActive && styles.active)}
    >
      {children}
    </button>
  );
}
