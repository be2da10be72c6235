import clsx from "clsx";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { Button } from "../buttons/Button.tsx";
import { useZoom } from "./ZoomContext.ts";
import styles from "./ZoomControls.module.css";

export type ZoomControlsProps = {
  otherControls?: ReactNode;
  controlPosition?: "bottom" | "top-right" | undefined;
};

/** For the controls of a `PanZoomArea`. */
export function ZoomControls({ otherControls, controlPosition = "bottom" }: ZoomControlsProps) {
  const { t } = useTranslation();
  const { zoomIn, zoomOut, canZoomIn, canZoomOut } = useZoom();
  return (
    <div className={clsx(styles.controls, controlPosition === "bottom" ? styles.bottom : styles.topRight)}>
      {otherControls}
      <Button
        iconName="minus"
        $size="small"
        buttonName={t("ZoomOut")}
        isDisabled={!canZoomOut}
        onPress={zoomOut}
      />
      <Button
        iconName="plus"
        $size="small"
        buttonName={t("ZoomIn")}
        isDisabled={!canZoomIn}
        onPress={zoomIn}
      />
    </div>
  );
}
