/*
 * Shows the override in force and lets its perspective and member be changed. The card is
 * controlled: it displays the form it is given, sends changes through onChange and waits for the
 * new form to come back. The perspective and the member are always sent together, so that the two
 * stay in step.
 */
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import type { BusinessOverrideForm } from "../../../core/permissions/BusinessOverrideForm.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { Card } from "../../../design-system/cards/Card.tsx";
import { IdBadge } from "../../../design-system/display/values/IdBadge.tsx";
import { LabelledValue } from "../../../design-system/display/values/LabelledValue.tsx";
import { FieldError } from "../../../design-system/fields/FieldError.tsx";
import { Select } from "../../../design-system/selects/Select.tsx";
import { Tabs } from "../../../design-system/tabs/Tabs.tsx";
import { useMembers } from "../../../team/records/useMembers.ts";
import styles from "./staff.module.css";

/**
 * The ids are what the form stores as overwritingPerspective. The member select below compares
 * with "user", so an id renamed here must be renamed there too.
 */
const PERSPECTIVES = [
  { id: "org-admin", label: "Org Admin" },
  { id: "user", label: "Specific User" },
] as const;

interface ActiveOverrideCardProps {
  form: BusinessOverrideForm;
  /**
   * Choosing a tab clears the member, since one picked earlier must not linger under another
   * perspective. Choosing a member sends "user" along with the id.
   */
  onChange: (change: Pick<BusinessOverrideForm, "overwritingPerspective" | "overwritingMemberId">) => void;
  onRemove: () => void;
  /**
   * Shown under the values; an empty string shows nothing.
   */
  errorMessage: string;
}

export function ActiveOverrideCard({ form, onChange, onRemove, errorMessage }: ActiveOverrideCardProps) {
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  // The name in the header comes from the session's business, while the id shown below comes from
  // the form.
  const { business } = useAppContext();
  // Options without a value are filtered out before they reach the select, as each choice there
  // has to name a member.
  const { memberOptions } = useMembers();
  const { overwritingPerspective, overwritingMemberId, overwritingMerchantId, overwriteTokenExpiry } = form;
  // Built once and placed by screen size: in the footer on a small screen, in the header
  // otherwise. The slot not in use receives false, which React draws as nothing.
  const removal = (
    <IconButton iconName="delete" $color="danger" onPress={onRemove}>
      Remove Override
    </IconButton>
  );
  return (
    <Card
      header={`Overriding as ${business?.name ?? "-"}`}
      headerAction={!isSmallScreen && removal}
      footer={isSmallScreen && removal}
    >
      <div className={styles.values}>
        <LabelledValue label="BusinessId">
          <IdBadge id={overwritingMerchantId ?? ""} />
        </LabelledValue>
        <LabelledValue label="Expiry">
          {formatTime({ timestamp: overwriteTokenExpiry, format: DATE_FORMAT.FRIENDLY_DATE_TIME })}
        </LabelledValue>
        <LabelledValue label="Override Type">
          <Tabs
            variant="pill"
            aria-label="Override Type"
            items={PERSPECTIVES}
            selectedItem={overwritingPerspective}
            onItemSelected={(id) => onChange({ overwritingPerspective: id, overwritingMemberId: undefined })}
          />
        </LabelledValue>
        <Select
          searchable
          hasDescription
          fixedWidth={300}
          label={t("SelectMember")}
          items={memberOptions.filter(({ value }) => value)}
          selectedKey={overwritingMemberId ?? null}
          isDisabled={overwritingPerspective !== "user"}
          onSelectionChange={(userId) =>
            onChange({ overwritingPerspective: "user", overwritingMemberId: String(userId) })
          }
        />
      </div>
      {errorMessage && <FieldError>{errorMessage}</FieldError>}
    </Card>
  );
}
