/*
 * Shows an identifier and a copy icon on a button that serves as the trigger of a `CopyButton`.
 */
import clsx from "clsx";
import { ButtonBase } from "../../buttons/ButtonBase.tsx";
import { Icon } from "../../icons/Icon.tsx";
import { CopyButton } from "../../popovers/CopyButton.tsx";
import styles from "./IdBadge.module.css";

/**
 * Each size is also looked up as a class in the stylesheet, so a new one needs a class there.
 */
export type IdBadgeProps = { id: string; size?: "xsmall" | "small" | "medium" | "large" };

/** The identifier of a record. A press copies it. */
export function IdBadge({ id, size = "small" }: IdBadgeProps) {
  return (
    <CopyButton
      copyValue={id}
      trigger={
        <ButtonBase
          look={clsx(styles.badge, styles[size])}
          content={
            <>
              {id}
              <Icon iconName="copy" size="xxsmall" />
            </>
          }
        >
          {id}
        </ButtonBase>
      }
    />
  );
}
