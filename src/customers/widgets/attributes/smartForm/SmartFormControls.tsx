/*
 * Draws the bar with page arrows, page count and zoom buttons, with room for more behind a
 * divider. It keeps no state: the page belongs to the caller, and the scale and its limits come
 * from useZoom.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { IconButton } from "../../../../design-system/buttons/IconButton.tsx";
import { useZoom } from "../../../../design-system/documents/ZoomContext.ts";
import { Text } from "../../../../design-system/typography/Text.tsx";
import styles from "./smartForm.module.css";

export interface SmartFormControlsProps {
  page: number;
  /** 0 until the document is there. */
  pageCount: number;
  /**
   * Gets the number next to the current one, kept between 1 and pageCount by disabling the arrows.
   */
  onPageChange: (page: number) => void;
  /**
   * A false or missing value draws no divider either.
   */
  children?: ReactNode;
}

export function SmartFormControls({ page, pageCount, onPageChange, children }: SmartFormControlsProps) {
  const { t } = useTranslation();
  // The scale is a factor: 0.6 is shown as 60%, and 0.625 is rounded to 63%.
  const { scale, zoomIn, zoomOut, canZoomIn, canZoomOut } = useZoom();
  // With page 1 and a pageCount of 0 both arrows are disabled, as 1 <= 1 and 1 >= 0.
  return (
    <div className={styles.controls}>
      <IconButton
        iconName="back"
        $size="small"
        aria-label={t("PreviousPage")}
        isDisabled={page <= 1}
        onPress={() => onPageChange(page - 1)}
      />
      <Text>
        {page} / {pageCount}
      </Text>
      <IconButton
        iconName="forward"
        $size="small"
        aria-label={t("NextPage")}
        isDisabled={page >= pageCount}
        onPress={() => onPageChange(page + 1)}
      />
      <span className={styles.divider} />
      <IconButton
        iconName="zoomOut"
        $size="small"
        aria-label={t("ZoomOut")}
        isDisabled={!canZoomOut}
        onPress={zoomOut}
      />
      <Text>{Math.round(scale * 100)}%</Text>
      <IconButton
        iconName="zoomIn"
        $size="small"
        aria-label={t("ZoomIn")}
        isDisabled={!canZoomIn}
        onPress={zoomIn}
      />
      {children && <span className={styles.divider} />}
      {children}
    </div>
  );
}
