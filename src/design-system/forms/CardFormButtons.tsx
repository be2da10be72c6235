import type { FieldValues } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { Button } from "../buttons/Button.tsx";
import { SolidButton } from "../buttons/SolidButton.tsx";
import { ButtonsGroup } from "../overlays/ButtonsGroup.tsx";
import { useFormButtons } from "./useFormButtons.ts";
import type { RecordForm } from "./useRecordForm.ts";

export interface CardFormButtonsProps<Values extends FieldValues> {
  form: RecordForm<Values>;
  /** For a form that goes away on Cancel, changed or not. */
  onClose?(): void;
}

/** Cancel and Save of a form that is one of several on its page. */
export function CardFormButtons<Values extends FieldValues>({ form, onClose }: CardFormButtonsProps<Values>) {
  const { t } = useTranslation();
  const { isCancelDisabled, isSubmitDisabled } = useFormButtons(form);
  return (
    <ButtonsGroup style={{ marginInlineStart: "auto" }}>
      <Button isDisabled={onClose ? form.isSaving : isCancelDisabled} onPress={onClose ?? form.onCancel}>
        {t("Cancel")}
      </Button>
      <SolidButton
        $color="brand"
        isDisabled={isSubmitDisabled}
        $isLoading={form.isSaving}
        onPress={form.onSubmit}
      >
        {t("Save")}
      </SolidButton>
    </ButtonsGroup>
  );
}
