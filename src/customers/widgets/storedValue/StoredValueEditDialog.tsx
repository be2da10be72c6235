import { type ReactNode, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { getCurrencySymbol } from "../../../../rules/currencies.ts";
import { logger } from "../../../core/logging/logger.ts";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { isOvertaken } from "../../../core/services/joinCount.ts";
import { OutcomeUnknown } from "../../../core/services/lostAnswers.ts";
import { MobilePaddingDialog } from "../../../design-system/display/formHelpers/MobilePaddingDialog.tsx";
import { SubmitForm } from "../../../design-system/forms/SubmitForm.tsx";
import { Overlay } from "../../../design-system/overlays/Overlay.tsx";
import { Tabs } from "../../../design-system/tabs/Tabs.tsx";
import { FailureBanner } from "../../../design-system/toasts/FailureBanner.tsx";
import { SectionHeader } from "../../../design-system/typography/SectionHeader.tsx";
import type { NewStoredValue } from "../../records/redeemables/useStoredValueWrite.ts";
import { CalculateValueFields } from "./CalculateValueFields.tsx";
import { EditValueField } from "./EditValueField.tsx";
import {
  findEntryError,
  getNewStoredValue,
  NO_ENTRIES,
  type StoredValueEntries,
} from "./getNewStoredValue.ts";
import { STORED_VALUE_TEXTS, type StoredValueField } from "./STORED_VALUE_TEXTS.ts";

export interface StoredValueEditDialogProps {
  field: StoredValueField;
  isOpen: boolean;
  setOpen: (isOpen: boolean) => void;
  currentValue: number;
  /** The code of the currency of an amount of money. */
  currency?: string;
  /** Rejects with the reason. */
  onSubmit: (next: NewStoredValue) => Promise<unknown>;
  /** Below the fields. */
  footerSlot?: ReactNode;
}

/** Changes one number of a customer: to an exact value, or by an amount. It begins anew each time that it opens. */
export const StoredValueEditDialog = (props: StoredValueEditDialogProps) =>
  props.isOpen && <OpenDialog {...props} />;

function OpenDialog(props: StoredValueEditDialogProps) {
  const { field, setOpen, currentValue, currency, onSubmit, footerSlot } = props;
  const { t } = useTranslation();
  const texts = STORED_VALUE_TEXTS[field];
  const [entries, setEntries] = useState(NO_ENTRIES);
  const [isSaving, setSaving] = useState(false);
  const [failure, setFailure] = useState<unknown>();
  /** The last sum, if nobody knows whether it was added. */
  const unsettled = useRef<UnsettledSum>(undefined);
  /** What the person saw when she typed an exact value. */
  const typedOver = useRef(currentValue);

  function enter(changes: Partial<StoredValueEntries>) {
    // A look at the other mode leaves it the same sum.
    if ("amount" in changes || "operation" in changes) unsettled.current = undefined;
    if ("value" in changes) typedOver.current = currentValue;
    setEntries({ ...entries, ...changes });
  }

  async function save() {
    const next = getNewStoredValue(entries, props);
    // The figure may have been read again since a sum that was perhaps added.
    if (isSaving || findEntryError(entries, props, unsettled.current?.before ?? currentValue)) return;
    if (next === undefined) return setOpen(false);
    setSaving(true);
    setFailure(undefined);
    let sum: UnsettledSum | undefined;
    const earlier = unsettled.current;
    const write = (before: number) => {
      if (typeof next === "number") {
        requireSeen(before, next);
        return next;
      }
      // An amount must not be added twice, so an unsettled one goes out again only if it surely was not added.
      if (before === earlier?.after) return before;
      if (earlier && before !== earlier.before) throw new Error(t("SumCannotBeChecked"));
      sum = { before, after: next(before) };
      return sum.after;
    };
    try {
      await onSubmit(write);
      setOpen(false);
    } catch (reason) {
      logger.error("Error updating value:", reason);
      if (reason instanceof OutcomeUnknown && sum) unsettled.current = sum;
      setFailure(reason);
    } finally {
      setSaving(false);
    }
  }

  /** A sale since then would be undone. */
  function requireSeen(stored: number, typed: number) {
    const before = typedOver.current;
    typedOver.current = stored;
    if (!isOvertaken({ before, stored, typed })) return;
    const value = field === "rewardPts" ? `${stored} ${t("Pts")}` : formatMoney(stored, currency);
    throw new Error(t("ValueChangedMeanwhile", { name: t(texts.i18nName), value }));
  }

  const shown = {
    entries,
    enter,
    texts,
    currentValue,
    field,
    currency,
    front: field === "rewardPts" ? "" : getCurrencySymbol(currency),
    back: field === "rewardPts" ? t("Pts") : "",
  };
  return (
    <Overlay
      isOpen
      setOpen={setOpen}
      header={<SectionHeader description={t(texts.i18nDescription)}>{t(texts.i18nHeader)}</SectionHeader>}
      // Whoever left now would not learn whether it was saved.
      isDismissable={!isSaving}
      cancelAction={{ label: t("Cancel"), isDisabled: isSaving }}
      doneAction={{ label: t("Save"), isLoading: isSaving, onPress: () => void save() }}
    >
      <MobilePaddingDialog>
        <SubmitForm onSubmit={() => void save()}>
          <Tabs
            variant="button"
            size="small"
            items={STORED_VALUE_EDIT_MODES}
            selectedItem={entries.mode}
            onItemSelected={(mode) => enter({ mode })}
          />
          {entries.mode === "edit" ? <EditValueField {...shown} /> : <CalculateValueFields {...shown} />}
          <FailureBanner failure={failure} />
          {footerSlot}
        </SubmitForm>
      </MobilePaddingDialog>
    </Overlay>
  );
}

interface UnsettledSum {
  before: number;
  after: number;
}

const STORED_VALUE_EDIT_MODES = [
  { id: "edit", i18nLabel: "Edit", iconKey: "edit" },
  { id: "math", i18nLabel: "Calculate", iconKey: "pos" },
] as const;
