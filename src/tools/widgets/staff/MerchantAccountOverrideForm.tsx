/*
 * Collects a token, or changes to an override that already runs, and hands them to the session
 * store. The stored form is the base, and local state holds the token and the unsaved changes that
 * are laid over it. A successful submit empties both, so the fields follow the store again, while
 * a failed one keeps them for another try.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { SETTINGS } from "../../../core/configuration/settings.ts";
import {
  type BusinessOverrideForm,
  createDefaultOverrideForm,
  findEnteredBusiness,
} from "../../../core/permissions/BusinessOverrideForm.ts";
import { describeFailure } from "../../../core/services/describeFailure.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { IdBadge } from "../../../design-system/display/values/IdBadge.tsx";
import { LabelledValue } from "../../../design-system/display/values/LabelledValue.tsx";
import { TextField } from "../../../design-system/fields/TextField.tsx";
import { useMembers } from "../../../team/records/useMembers.ts";
import { ActiveOverrideCard } from "./ActiveOverrideCard.tsx";
import { StaffFormButtons } from "./StaffFormButtons.tsx";
import styles from "./staff.module.css";

/** Only what the person has changed; the rest follows the session. */
type Draft = Partial<Pick<BusinessOverrideForm, "overwritingPerspective" | "overwritingMemberId">>;

/** Enters another business with a token, as its administrator or with the eyes of one of its members. */
export function MerchantAccountOverrideForm() {
  const { t } = useTranslation();
  const { business, appStore } = useAppContext();
  const stored = useAppStore((state) => state.overwriteModalForm) ?? createDefaultOverrideForm();
  const onSubmit = useAppStore((state) => state.onSubmitBusinessOverride);
  const onReset = useAppStore((state) => state.onResetBusinessModalForm);
  const { members } = useMembers();
  const [token, setToken] = useState("");
  const [draft, setDraft] = useState<Draft>({});
  const [error, setError] = useState("");
  const [isSending, setSending] = useState(false);

  // Judged from the stored form and not from the draft, so unsaved changes can't switch the view.
  // The time is read while rendering, so an override that runs out is noticed at the next render.
  const isActive = findEnteredBusiness(stored, nowInSeconds()) !== null;
  // Changed fields win and the others follow the store. With only overwritingMemberId in the
  // draft, overwritingPerspective still comes from the stored form.
  const form = { ...stored, ...draft };

  function reset() {
    setToken("");
    setDraft({});
    setError("");
    onReset();
  }

  async function submit() {
    setError("");
    setSending(true);
    // Undefined while the members are not loaded or when none has the chosen id, and onSubmit is
    // then called without a member.
    const member = members?.find(({ userId }) => userId === form.overwritingMemberId);
    try {
      await onSubmit({ ...form, overwriteToken: token, isMerchantOverwritting: true }, member);
      // A refusal does not have to arrive as an exception, so the store is asked once the call has
      // ended. getState gives the value of this moment, where a value from the render would be
      // older than the request. The early return keeps token and draft, and the finally block
      // still ends the loading state.
      if (token && appStore.getState().appWideErrors) return setError(t("OverrideTokenRefused"));
      setToken("");
      setDraft({});
    } catch (failure) {
      // Base64 decoding throws InvalidCharacterError and JSON parsing throws SyntaxError, so both
      // count as a mistyped token. The helper stands below the component but is set by the time
      // anyone can submit.
      setError(isUnreadable(failure) ? t("OverrideTokenUnreadable") : describeFailure(failure));
    } finally {
      setSending(false);
    }
  }

  return (
    <>
      {isActive ? (
        <ActiveOverrideCard form={form} onChange={setDraft} onRemove={reset} errorMessage={error} />
      ) : (
        <TextField
          fullWidth
          optional
          autoComplete="off"
          label={t("OverrideToken")}
          description={t("AdminOverwriteTokenDescription", { site: SETTINGS.staffAdministration })}
          placeholder="eyJidXNpbmVzc0lkIjoi..."
          value={token}
          onChange={(text) => {
            setToken(text);
            // The message belonged to the text before this edit.
            setError("");
          }}
          errorMessage={error}
        />
      )}
      <Card>
        <div className={styles.values}>
          <LabelledValue label="Current business">{business?.name}</LabelledValue>
          <LabelledValue label="Current business id">
            <IdBadge id={business?.businessId ?? ""} />
          </LabelledValue>
        </div>
      </Card>
      <StaffFormButtons
        submitLabel={isActive ? "Update Override" : t("Submit")}
        isSending={isSending}
        onReset={reset}
        onSubmit={() => void submit()}
      />
    </>
  );
}

/** A text that is no Base64, or holds no record. */
const isUnreadable = (failure: unknown) =>
  failure instanceof SyntaxError ||
  (failure instanceof DOMException && failure.name === "InvalidCharacterError");
