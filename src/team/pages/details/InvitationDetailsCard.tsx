import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { Card } from "../../../design-system/cards/Card.tsx";
import { ExplanationPopover } from "../../../design-system/display/ExplanationPopover.tsx";
import { LabelledValue } from "../../../design-system/display/values/LabelledValue.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { CopyButton } from "../../../design-system/popovers/CopyButton.tsx";
import { SectionHeader } from "../../../design-system/typography/SectionHeader.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import styles from "./memberPage.module.css";
import { useTeamMemberDetailsContext } from "./TeamMemberDetailsContext.ts";

/** Shows while the member has not joined yet. */
export function InvitationDetailsCard() {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { formatTime } = useTimeZone();
  const { user, canEdit, handleAccountOperation, runningOperation } = useTeamMemberDetailsContext();
  const { state, invitationCode, invitedAt } = user;
  if (state !== "invited" || !invitationCode) return null;
  const resend = (
    <SolidButton
      $color="brand"
      isDisabled={!canEdit}
      $isLoading={runningOperation === "resent_invite"}
      onPress={() => handleAccountOperation("resent_invite")}
    >
      {t("ResendInvitation")}
    </SolidButton>
  );
  const explained = (
    <ExplanationPopover explanation={t("InvitationCodeHotspot")}>
      <Text>{t("InvitationCode")}</Text>
    </ExplanationPopover>
  );
  return (
    <Card
      footer={isSmallScreen && resend}
      header={
        <SectionHeader actions={!isSmallScreen && resend} description={t("InvitationDetailsDesc")}>
          {t("InvitationDetails")}
        </SectionHeader>
      }
    >
      <Stack>
        <LabelledValue label={explained} name={t("InvitationCode")}>
          <InvitationCode code={invitationCode} />
        </LabelledValue>
        {invitedAt !== undefined && (
          <LabelledValue label={t("InvitationAt")}>
            {formatTime({ timestamp: invitedAt, format: DATE_FORMAT.FRIENDLY_DATE_TIME_3 })}
          </LabelledValue>
        )}
      </Stack>
    </Card>
  );
}

function InvitationCode({ code }: { code: string }) {
  const { t } = useTranslation();
  const [isShown, setShown] = useState(false);
  return (
    <div className={styles.row}>
      <Text $preset="pLarge" className={styles.code}>
        {isShown ? code : "•".repeat(code.length)}
      </Text>
      <IconButton
        $size="small"
        iconName={isShown ? "eyeSlash" : "eye"}
        aria-label={t(isShown ? "HideCode" : "ShowCode")}
        onPress={() => setShown(!isShown)}
      />
      <CopyButton copyValue={code} />
    </div>
  );
}
