import { type ReactNode, useRef } from "react";
import { useToolbar } from "react-aria/useToolbar";
import { useTranslation } from "react-i18next";
import styles from "./editor.module.css";

/** The row of buttons over a text. The arrow keys go from one to the next. */
export function EditorMenuButtons({ children }: { children: ReactNode }) {
  const { t } = useTranslation();
  const row = useRef<HTMLDivElement>(null);
  const { toolbarProps } = useToolbar({ "aria-label": t("TextFormatting") }, row);
  return (
    <div {...toolbarProps} ref={row} className={styles.buttons}>
      {children}
    </div>
  );
}
