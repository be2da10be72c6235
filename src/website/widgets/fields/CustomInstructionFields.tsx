import { useTranslation } from "react-i18next";
import { ImageUploader } from "../../../design-system/files/ImageUploader.tsx";
import { FormRichText } from "../../../design-system/forms/FormRichText.tsx";
import { useField } from "../../../design-system/forms/useField.ts";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { fieldAt, type SettingsPathProps } from "./fieldPath.ts";

/** How customers pay the business by themselves: a text, and a picture that waits in `paymentInstr` for the save. */
export function CustomInstructionFields({ path }: SettingsPathProps) {
  const { t } = useTranslation();
  const { value, onChange } = useField<Record<string, File | null | undefined>>("paymentInstr");
  const stored = useField<Record<string, string | undefined>>(
    fieldAt(path, "p_custom_paym_instr_attachment"),
  );
  return (
    <Stack>
      <Text $preset="h5">{t("CustomPaymentInstr")}</Text>
      <ImageUploader
        value={value}
        onChange={onChange}
        defaultValue={stored.value}
        // A chosen picture goes first, and the stored one shows again.
        onRemove={() => value || stored.onChange("")}
        label={t("AddPaymentInstruction")}
        description={t("PymtInstrSizeRestriction")}
      />
      <FormRichText name={fieldAt(path, "p_custom_paym_instr")} placeholder={t("CustomPaymentInstr")} />
    </Stack>
  );
}
