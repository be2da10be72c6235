/*
 * Lets the person pick a kind of WhatsApp message, see it filled in, and write a note for the
 * kinds that take one. The chosen kind is local state; the notes, the language and the branch link
 * live in the surrounding form. The preview watches that form, so a note shows up in the message
 * while it is typed.
 */
import { useState } from "react";
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { WhatsappTemplateSettings } from "../../../../contracts/records/WhatsappTemplateSettings.ts";
import { WHATSAPP_TEMPLATE_KIND, WHATSAPP_TEMPLATE_NOTES } from "../../../../contracts/whatsappTemplates.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { useBranchOf } from "../../../core/session/useBranchOf.ts";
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
import { WhatsappPreview } from "./WhatsappPreview.tsx";
import { fillApprovedTemplate } from "./whatsappTexts.ts";

/**
 * Keyed by the form's note fields, which are the values that WHATSAPP_TEMPLATE_NOTES gives for a
 * kind. A new note field needs an entry here, or its text field would have no placeholder.
 */
const NOTE_PLACEHOLDERS = {
  cfm_custom_msg: "CfmMsgPlaceholder",
  rmdr_custom_msg: "RmdrMsgPlaceholder",
  edit_custom_msg: "EditMsgPlaceholder",
  pending_approval_custom_msg: "PendingApprovalMsgPlaceholder",
} as const;

/**
 * Built once, as the labels are keys that do not depend on the language. The same items serve the
 * select on small screens and the tabs on larger ones.
 */
const KINDS = WHATSAPP_TEMPLATE_KIND.map((kind) => {
  // The text "confirmation" is worded for the middle of a sentence.
  const i18nLabel = kind === "confirmation" ? "Confirmation" : kind;
  return { id: kind, value: kind, i18nLabel };
});

export function WhatsappCustomMessagesCard({ branchId }: { branchId: string }) {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const [kind, setKind] = useState<WHATSAPP_TEMPLATE_KIND>("confirmation");
  const note = WHATSAPP_TEMPLATE_NOTES[kind];
  // The key on the Stack makes React build its contents anew for another kind, so no state of the
  // former note's field carries over. A kind without a note shows the preview alone.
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
          <WhatsappTemplatePreview kind={kind} branchId={branchId} />
          {note && (
            <FormTextField
              name={note}
              label={t("CustomMessage")}
              placeholder={t(NOTE_PLACEHOLDERS[note])}
              optional
              isMultiline
            />
          )}
        </Stack>
      </div>
    </Card>
  );
}

/**
 * Collects what the approved text has gaps for. Name and contacts come from the branch with this
 * id, not from the one the session is in, and both are undefined if it is not found.
 */
function WhatsappTemplatePreview({ kind, branchId }: { kind: WHATSAPP_TEMPLATE_KIND; branchId: string }) {
  const { business } = useAppContext();
  const { name, contacts } = useBranchOf()({ branchId }) ?? {};
  const { timeZone } = useTimeZone();
  // Without a name, useWatch follows the whole form, so a change of language, link or note draws
  // the message again.
  const typed = useWatch<WhatsappTemplateSettings>();
  const note = WHATSAPP_TEMPLATE_NOTES[kind];
  // Date and time are samples taken at the moment of drawing, in the time zone given by the hook.
  const now = (format: DATE_FORMAT) => formatTimestamp({ timestamp: nowInSeconds(), timeZone, format });
  // The location leaves out what is missing: a name without a link stands alone, with no space
  // after it. The note is passed as undefined for kinds that have none, and the email stands in
  // when there is no phone number.
  const message = fillApprovedTemplate(kind, typed.language, {
    business: business?.name,
    date: now(DATE_FORMAT.FRIENDLY_DATE_W_DAY_2),
    time: now(DATE_FORMAT.TABLE_TIME),
    service: "test service name",
    location: [name, typed.branch_link].filter(Boolean).join(" "),
    note: note && typed[note],
    contact: contacts?.phoneNo || contacts?.email,
  });
  return <WhatsappPreview {...message} />;
}
