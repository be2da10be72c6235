/*
 * Draws the optional back button and the title at the head of dialogs and drawers. A plain text is
 * wrapped as a level 2 heading in the given preset, while any other node is drawn as it is and has
 * to bring its own heading role.
 */
import { use } from "react";
import { useTranslation } from "react-i18next";
import { IconButton } from "../buttons/IconButton.tsx";
import { Text } from "../typography/Text.tsx";
import type { TextPreset } from "../typography/textAttributes.ts";
import { DialogTitleIdContext } from "./AriaDialog.tsx";
import type { DialogProps } from "./OverlayProps.ts";
import styles from "./overlay.module.css";

export type OverlayHeadingProps = Pick<DialogProps, "header" | "onNavigateBack"> & { $preset: TextPreset };

/** The way back and the title, which names the overlay. */
export function OverlayHeading({ header, onNavigateBack, $preset }: OverlayHeadingProps) {
  const { t } = useTranslation();
  // The id comes from the context exported beside `AriaDialog` and goes on the title's wrapper, so
  // it covers both kinds of header. Without a header no element carries it.
  const titleId = use(DialogTitleIdContext);
  return (
    <div className={styles.heading}>
      {onNavigateBack && <IconButton iconName="back" aria-label={t("Back")} onPress={onNavigateBack} />}
      {header && (
        <div id={titleId} className={styles.title}>
          {typeof header === "string" ? (
            <Text $preset={$preset} role="heading" aria-level={2}>
              {header}
            </Text>
          ) : (
            header
          )}
        </div>
      )}
    </div>
  );
}
