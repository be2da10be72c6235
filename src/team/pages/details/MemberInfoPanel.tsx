import { useTranslation } from "react-i18next";
import { getMemberName } from "../../../../rules/getMemberName.ts";
import { Badge } from "../../../design-system/badges/Badge.tsx";
import { Icon } from "../../../design-system/icons/Icon.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import styles from "./memberPage.module.css";
import { useTeamMemberDetailsContext } from "./TeamMemberDetailsContext.ts";

const STATE_BADGES = {
  active: { preset: "success", i18nLabel: "ActiveMember" },
  invited: { preset: "information", i18nLabel: "Invited" },
  "without-merchant-account": { preset: "neutral", i18nLabel: "WithoutMerchantAccount" },
} as const;

const UNKNOWN_STATE = { preset: "neutral", i18nLabel: "Unknown" } as const;

export function MemberInfoPanel() {
  const { t } = useTranslation();
  const { user } = useTeamMemberDetailsContext();
  const rows = [
    { iconName: "email", text: user.userEmail },
    { iconName: "phone", text: user.userPhoneNo },
    { iconName: "profile", text: t(user.accAccess ? "WithAccAccess" : "WithoutAccAccess") },
  ] as const;
  return (
    <Stack $size="S_150">
      <div className={`${styles.row} ${styles.wrapping}`}>
        {user.userColor && <span className={styles.dot} style={{ background: user.userColor }} />}
        <Text $preset="h3">{getMemberName(user)}</Text>
        <Badge size="small" {...((user.state && STATE_BADGES[user.state]) ?? UNKNOWN_STATE)} />
      </div>
      {rows.map(({ iconName, text }) => (
        <div key={iconName} className={styles.row}>
          <Icon iconName={iconName} size="small" color="subtle" />
          <Text>{text || "-"}</Text>
        </div>
      ))}
    </Stack>
  );
}
