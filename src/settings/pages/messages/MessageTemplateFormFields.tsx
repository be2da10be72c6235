/*
 * Draws the fields of a message template and lets a variable be added to its content. The chosen
 * type decides which variables are offered, and the Add button writes the chosen one into the
 * form's content, which the editor below reads from the same form.
 */
import { useState } from "react";
import { useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { Card } from "../../../design-system/cards/Card.tsx";
import { RichTextField } from "../../../design-system/editor/RichTextField.tsx";
import { FormTextField } from "../../../design-system/forms/FormTextField.tsx";
import { useField } from "../../../design-system/forms/useField.ts";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Select } from "../../../design-system/selects/Select.tsx";
import styles from "./messages.module.css";
import {
  appendPlaceholder,
  getTemplateVariableOptions,
  MESSAGE_TEMPLATE_TYPE_OPTIONS,
  type MessageTemplateValues,
} from "./messageTemplateForm.ts";

export function MessageTemplateFormFields() {
  const { t } = useTranslation();
  const { getValues, setValue } = useFormContext<MessageTemplateValues>();
  const type = useField<MessageTemplateValues, "templateType">("templateType", "Type");
  // Kept as chosen even when the type changes; what counts is the variable below, which is
  // undefined if the present type does not offer this one.
  const [chosen, setChosen] = useState<string>();
  const variables = getTemplateVariableOptions(type.value);
  // Another type may not have it.
  const variable = variables.find(({ value }) => value === chosen)?.value;

  function addVariable() {
    if (!variable) return;
    // The content is read at the moment of the press, so text typed just before is kept. A value
    // set by code does not mark the form as changed unless shouldDirty asks for it.
    setValue("content", appendPlaceholder(getValues("content") ?? "", variable), { shouldDirty: true });
  }

  return (
    <Card>
      <Stack>
        <Select
          fullWidth
          label={t("Type")}
          items={MESSAGE_TEMPLATE_TYPE_OPTIONS}
          selectedKey={type.value}
          onSelectionChange={type.onChange}
          errorMessage={type.errorMessage}
        />
        <FormTextField name="templateName" label={t("Name")} />
        <div className={styles.variable}>
          <Select
            fullWidth
            label={t("Variable")}
            items={variables}
            selectedKey={variable}
            onSelectionChange={setChosen}
            isDisabled={!type.value}
          />
          <Button onPress={addVariable}>{t("Add")}</Button>
        </div>
        <ContentField />
      </Stack>
    </Card>
  );
}

/**
 * The default keeps the editor's value defined while the form has no content yet.
 */
function ContentField() {
  const { t } = useTranslation();
  const { value = "", onChange, isDisabled } = useField<MessageTemplateValues, "content">("content");
  return <RichTextField label={t("Content")} value={value} onChange={onChange} readonly={isDisabled} />;
}
