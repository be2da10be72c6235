/*
 * Joins an info button to a popover that holds HelpContent for the given id. Without an id only
 * the empty span is drawn, so a caller can leave `infoId` undefined.
 */
import type { CSSProperties } from "react";
import { useTranslation } from "react-i18next";
import { IconButton } from "../../design-system/buttons/IconButton.tsx";
import { PopoverCard } from "../../design-system/popovers/PopoverCard.tsx";
import { PopoverTrigger, type PopoverTriggerProps } from "../../design-system/popovers/PopoverTrigger.tsx";
import { HelpContent } from "./HelpContent.tsx";
import styles from "./help.module.css";

/**
 * The trigger and the children are set here and cannot be passed in; the other popover props go
 * through.
 */
export type HelpHotspotProps = Omit<PopoverTriggerProps, "trigger" | "children"> & {
  /** A key of HELP_CONTENT_REGISTRY. */
  infoId?: string | undefined;
  style?: CSSProperties | undefined;
};

/** An info icon beside a figure or a field, which explains it when pressed. */
export function HelpHotspot({ infoId, style, placement = "top right", ...popover }: HelpHotspotProps) {
  const { t } = useTranslation();
  // Names both the popover and its button. An aria-label among the popover props replaces it on
  // the popover alone, because they are spread after it.
  const label = t("ShowInformation");
  return (
    <span className={styles.hotspot} style={style}>
      {infoId && (
        <PopoverTrigger
          aria-label={label}
          {...popover}
          placement={placement}
          trigger={<IconButton iconName="info" $size="small" aria-label={label} />}
        >
          <PopoverCard maxWidth="20rem">
            <HelpContent helpId={infoId} />
          </PopoverCard>
        </PopoverTrigger>
      )}
    </span>
  );
}
