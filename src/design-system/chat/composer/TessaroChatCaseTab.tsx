/*
 * Draws the tab of one case, with a button to select it and another to close it. The two stand
 * side by side rather than one inside the other, so closing does not also select. Which case is
 * active is up to the owner.
 */
import clsx from "clsx";
import { useTranslation } from "react-i18next";
import { PlainButton } from "../../buttons/PlainButton.tsx";
import { CountBadge } from "../../display/CountBadge.tsx";
import { InlineText } from "../../typography/InlineText.tsx";
import styles from "./composer.module.css";

export interface TessaroChatCaseTabProps {
  caseId: string;
  subject?: string | undefined;
  /**
   * Zero, like a missing count, shows no badge.
   */
  unreadCount?: number | undefined;
  isActive?: boolean | undefined;
  onSelect: () => void;
  onClose: () => void;
}

/** One open case in a row of them. */
export function TessaroChatCaseTab(props: TessaroChatCaseTabProps) {
  const { caseId, subject, unreadCount = 0, isActive = false, onSelect, onClose } = props;
  const { t } = useTranslation();
  // A missing or empty subject is replaced by the first eight characters of the id: "8f14e45fceea"
  // becomes "#8f14e45f".
  const label = subject || `#${caseId.slice(0, 8)}`;
  return (
    <div className={clsx(styles.caseTab, isActive && styles.activeCase)}>
      <PlainButton className={styles.caseName} aria-pressed={isActive} onPress={onSelect}>
        <InlineText $preset="pSmall">{label}</InlineText>
        {unreadCount > 0 && <CountBadge variant="inline" color="brand" count={unreadCount} />}
      </PlainButton>
      <PlainButton className={styles.closeCase} aria-label={t("CloseTab")} onPress={onClose}>
        ×
      </PlainButton>
    </div>
  );
}
TessaroChatCaseTab.displayName = "TessaroChatCaseTab";
