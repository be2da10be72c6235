/*
 * Draws the buttons for zooming out and in, after the caller's own controls. The steps and their
 * limits come from `useZoom`, which throws outside a `PanZoomArea`, so this has to be rendered
 * inside one, usually as its `controls`.
 */
import clsx from "clsx";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { Button } from "../buttons/Button.tsx";
import { useZoom } from "./ZoomContext.ts";
import styles from "./ZoomControls.module.css";

export type ZoomControlsProps = {
  otherControls?: ReactNode;
  /** "below" is a bar that covers nothing. */
  controlPosition?: "bottom" | "below" | "top-right" | undefined;
};

/**
 * The keys match the values of `controlPosition`; a new position needs an entry in both.
 */
const POSITIONS = { bottom: styles.bottom, below: styles.below, "top-right": styles.topRight };

/** For the controls of a `PanZoomArea`. */
export function ZoomControls({ otherControls, controlPosition = "bottom" }: ZoomControlsProps) {
  const { t } = useTranslation();
  // Each flag disables its button when there is no further step that way.
  const { zoomIn, zoomOut, canZoomIn, canZoomOut } = useZoom();
  return (
    <div className={clsx(styles.controls, POSITIONS[controlPosition])}>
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
