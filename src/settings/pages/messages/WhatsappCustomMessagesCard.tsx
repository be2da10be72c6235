import { useState } from "react";
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { WhatsappTemplateSettings } from "../../../../contracts/records/WhatsappTemplateSettings.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import { formatTimestamp } from "../../../core/time/timeTexts.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { FormTextField } from "../../../design-system/forms/FormTextField.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Select } from "../../../design-system/selects/Select.tsx";
import { SideTabs } from "../../../design-system/tabs/SideTabs.tsx";
import styles from "./messages.module.css";
import { WHATSAPP_TEMPLATE_KIND } from "./WHATSAPP_APPROVED_TEMPLATES.ts";
import { WhatsappPreview } from "./WhatsappPreview.tsx";
import { fillApprovedTemplate } from "./whatsappTexts.ts";

const NOTES = {
  confirmation: { field: "cfm_custom_msg", i18nPlaceholder: "CfmMsgPlaceholder" },
  reminder: { field: "rmdr_custom_msg", i18nPlaceholder: "RmdrMsgPlaceholder" },
  update: { field: "edit_custom_msg", i18nPlaceholder: "EditMsgPlaceholder" },
  cancellation: undefined,
  pendingApproval: { field: "pending_approval_custom_msg", i18nPlaceholder: "PendingApprovalMsgPlaceholder" },
} as const;

const KINDS = WHATSAPP_TEMPLATE_KIND.map((kind) => {
  // The text "confirmation" is worded for the middle of a sentence.
  const i18nLabel = kind === "confirmation" ? "Confirmation" : kind;
  return { id: kind, value: kind, i18nLabel };
});

export function WhatsappCustomMessagesCard() {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const [kind, setKind] = useState<WHATSAPP_TEMPLATE_KIND>("confirmation");
  const note = NOTES[kind];
  return (
    <Card header={t("CustomMessages")}>
      <div className={styles.chooser}>
        {isSmallScreen ? (
          <Select
            fullWidth
            label={t("WhatsappTemplate")}
            items={KINDS}
            selectedKey={kind}
            onSelectionChange={setKind}
          />
        ) : (
          <SideTabs items={KINDS} activeTab={kind} onTabClicked={setKind} />
        )}
        <Stack key={kind}>
          <WhatsappTemplatePreview kind={kind} />
          {note && (
            <FormTextField
              name={note.field}
              label={t("CustomMessage")}
              placeholder={t(note.i18nPlaceholder)}
              optional
              isMultiline
            />
          )}
        </Stack>
      </div>
    </Card>
  );
}

function WhatsappTemplatePreview({ kind }: { kind: WHATSAPP_TEMPLATE_KIND }) {
  const { business } = useAppContext();
  const contacts = useAppStore((state) => state.currBranch?.contacts);
  const { timeZone } = useTimeZone();
  const typed = useWatch<WhatsappTemplateSettings>();
  const note = NOTES[kind];
  const now = (format: DATE_FORMAT) => formatTimestamp({ timestamp: nowInSeconds(), timeZone, format });
  const message = fillApprovedTemplate(kind, typed.language, {
    business: business?.name,
    date: now(DATE_FORMAT.FRIENDLY_DATE_W_DAY_2),
    time: now(DATE_FORMAT.TABLE_TIME),
    service: "test service name",
    location: typed.branch_link,
    note: note && typed[note.field],
    contact: contacts?.phoneNo || contacts?.email,
  });
  return <WhatsappPreview {...message} />;
}
