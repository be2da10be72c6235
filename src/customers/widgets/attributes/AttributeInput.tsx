/*
 * Draws the one control that fits an attribute's type, from a value whose shape is not known. The
 * value is first read as a text and as a list of choices, and the branches take the reading they
 * need, so a date held as text leaves the date picker empty. Changes go straight up through
 * onChange in the form the control yields, and this component keeps no state of its own.
 */
import { useTranslation } from "react-i18next";
import { ATTRIBUTE_FIELD_TYPE } from "../../../../contracts/customers.ts";
import type { CustomAttributeDefinition } from "../../../../contracts/records/CustomAttributeDefinition.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { loadOnDemand } from "../../../design-system/behaviour/loadOnDemand.tsx";
import { Checkbox } from "../../../design-system/choices/Checkbox.tsx";
import { TimestampDatePicker } from "../../../design-system/dates/TimestampDatePicker.tsx";
import { TextField } from "../../../design-system/fields/TextField.tsx";
import { PartNotLoaded } from "../../../design-system/loader/PartNotLoaded.tsx";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import { Select } from "../../../design-system/selects/Select.tsx";
import { TagSelect } from "../../../design-system/selects/TagSelect.tsx";
import { ATTRIBUTE_TIME_ZONE } from "../../records/attributeValues.ts";
import { readSmartFormValue } from "../../records/forms/readSmartFormValue.ts";
import { OptionalNumberField } from "./OptionalNumberField.tsx";
import { SmartFormAttributeField } from "./smartForm/SmartFormAttributeField.tsx";

export interface AttributeInputProps {
  attribute: CustomAttributeDefinition;
  value: unknown;
  onChange: (value: unknown) => void;
  /**
   * Reaches the number, select, tag and text controls. The date picker, checkbox, signature and
   * smart form do not get it.
   */
  onBlur?: () => void;
  errorMessage?: string | undefined;
  /**
   * Only the smart form uses it.
   */
  customerId?: string | undefined;
}

/**
 * Shared by the placeholder and the pad, so that the form does not jump when the pad arrives.
 */
const SIGNATURE_HEIGHT = 200;

const LateSignaturePad = loadOnDemand(
  async () => (await import("../../../design-system/signature/SignaturePad.tsx")).SignaturePad,
  { fallback: <Skeleton skeletonMinHeight={SIGNATURE_HEIGHT} />, Failure: PartNotLoaded },
);

/** The input that suits the attribute's type. It shows nothing for a value of another type. */
export function AttributeInput(props: AttributeInputProps) {
  const { attribute, value, onChange, onBlur, errorMessage, customerId } = props;
  const { fieldType, label, emoji, required, options = [] } = attribute;
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  // For the controls that are not given the emoji separately.
  const name = emoji ? `${emoji} ${label}` : label;
  const field = { label, labelEmoji: emoji, optional: !required, fullWidth: true, onBlur, errorMessage };
  // A number 0 becomes "0" and still counts as filled. Booleans, lists and objects give an empty
  // text.
  const text = typeof value === "string" || typeof value === "number" ? String(value) : "";
  // A single text counts as one choice, so "Red" gives ["Red"] and survives a change of the
  // attribute from one choice to several. An empty value gives [].
  const chosen: string[] = Array.isArray(value) ? value : text ? [text] : [];
  // What was chosen before its option was taken away stays until somebody takes it off.
  const items = [...new Set([...options, ...chosen])].map((option) => ({ value: option, label: option }));

  switch (fieldType) {
    case ATTRIBUTE_FIELD_TYPE.NUMBER:
      return <OptionalNumberField {...field} value={text} onChange={onChange} />;
    case ATTRIBUTE_FIELD_TYPE.DATE:
      // The spread brings onBlur along, so it has to be overridden after it. The fixed time zone
      // keeps the chosen day the same whatever zone the calendar is set to.
      return (
        <TimestampDatePicker
          {...field}
          onBlur={undefined}
          allowsEmpty
          clearable
          timeZone={ATTRIBUTE_TIME_ZONE}
          value={typeof value === "number" ? value : null}
          onChange={onChange}
          isMobile={isSmallScreen}
        />
      );
    case ATTRIBUTE_FIELD_TYPE.BOOLEAN:
      // Only a real true ticks the box, not the text "true" or 1. The checkbox is not given the
      // optional flag, so its label says it.
      return (
        <Checkbox isSelected={value === true} onChange={onChange} isInvalid={Boolean(errorMessage)}>
          {required ? name : `${name} (${t("Optional")})`}
        </Checkbox>
      );
    case ATTRIBUTE_FIELD_TYPE.SELECT:
      // "Clear" is offered only while something is chosen. Picking it sends its value "" up, which
      // comes back as an empty text and so as no selected key.
      return (
        <Select
          {...field}
          placeholder={t("SelectOne")}
          items={text ? [{ value: "", i18nLabel: "Clear", iconName: "close" }, ...items] : items}
          selectedKey={text || null}
          onSelectionChange={onChange}
        />
      );
    case ATTRIBUTE_FIELD_TYPE.MULTI_SELECT:
      // The inner chosen holds option objects and hides the outer list of texts, so the values are
      // taken out before they go up.
      return (
        <TagSelect
          {...field}
          selectionMode="multiple"
          placeholder={t("SelectMultiple")}
          options={items}
          selectedItems={chosen}
          onChange={(chosen) => onChange(chosen.map((option) => option.value))}
        />
      );
    case ATTRIBUTE_FIELD_TYPE.SIGNATURE:
      return (
        <LateSignaturePad
          label={name}
          optional={!required}
          height={SIGNATURE_HEIGHT}
          clearButtonText={t("Clear")}
          value={text}
          onChange={onChange}
          isInvalid={Boolean(errorMessage)}
          errorMessage={errorMessage}
        />
      );
    case ATTRIBUTE_FIELD_TYPE.SMART_FORM:
      return (
        <SmartFormAttributeField
          label={name}
          optional={!required}
          value={readSmartFormValue(value)}
          onChange={onChange}
          errorMessage={errorMessage}
          template={attribute.smartFormTemplate}
          customerId={customerId}
          attributeId={attribute.attributeId}
        />
      );
    case ATTRIBUTE_FIELD_TYPE.URL:
      return (
        <TextField
          {...field}
          type="url"
          inputMode="url"
          placeholder="https://"
          value={text}
          onChange={onChange}
        />
      );
    // Plain text and any type without a branch of its own end up here.
    default:
      return <TextField {...field} value={text} onChange={onChange} />;
  }
}
