/*
 * Draws one attribute of the edited list: a header with drag handle, emoji, title and buttons, and
 * below it the fields while the row is open. The parent decides which row is open and handles
 * deletion. The values live in the surrounding form, where the parts of the row read and write
 * them by the row's `index`, so the closed header follows what is edited in the body.
 */
import clsx from "clsx";
import { useFormState } from "react-hook-form";
import { useTranslation } from "react-i18next";
import {
  getFieldTypeIcon,
  getFieldTypeLabel,
  isSelectFieldType,
  isSmartFormFieldType,
} from "../../../customers/records/attributeTypes.ts";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { Checkbox } from "../../../design-system/choices/Checkbox.tsx";
import { InfoPopover } from "../../../design-system/display/InfoPopover.tsx";
import { EmojiInput } from "../../../design-system/emoji/EmojiInput.tsx";
import { FormTextField } from "../../../design-system/forms/FormTextField.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { SortHandle } from "../../../design-system/lists/SortHandle.tsx";
import { useSortEntry } from "../../../design-system/lists/useSortEntry.ts";
import { Text } from "../../../design-system/typography/Text.tsx";
import styles from "./attributes.module.css";
import type { AttributeCheckbox, AttributesValues } from "./attributesForm.ts";
import { ChoicesEditor } from "./ChoicesEditor.tsx";
import { TemplateEditor } from "./TemplateEditor.tsx";
import { useAttributePart } from "./useAttributePart.ts";

export interface AttributeRowProps {
  /**
   * Identifies the row for sorting and stays apart from `index`, which is the row's current place
   * and the address of its values in the form.
   */
  id: string;
  index: number;
  fieldType: string;
  /**
   * The flags offered for this kind of list. Each `name` is also the attribute's key that the
   * checkbox writes to.
   */
  checkboxes: readonly AttributeCheckbox[];
  isOpen: boolean;
  onToggle: () => void;
  onDelete: () => void;
}

export function AttributeRow({
  id,
  index,
  fieldType,
  checkboxes,
  isOpen,
  onToggle,
  onDelete,
}: AttributeRowProps) {
  const { t } = useTranslation();
  // `boxProps` belong on the element that moves, `handleProps` on the handle, which leaves the
  // row's buttons and inputs out of the dragging.
  const { isDragging, boxProps, handleProps } = useSortEntry(id);
  // The handle's place counts from 1, so index 0 is announced as 1. The body is keyed by `index`:
  // if an open row moves from index 2 to 0, React mounts its body anew and the inputs bind to
  // `attributes.0`, not to the values of the row now at 2. The choices and the template parts
  // appear depending on `fieldType`.
  return (
    <li {...boxProps} className={clsx(styles.row, isOpen && styles.open, isDragging && styles.dragged)}>
      <div className={styles.rowHeader}>
        <SortHandle {...handleProps} place={index + 1} iconName="drag2" />
        <RowEmoji index={index} fieldType={fieldType} />
        <RowTitle index={index} fieldType={fieldType} />
        <IconButton
          iconName={isOpen ? "close" : "edit"}
          buttonName={t(isOpen ? "Close" : "Edit")}
          aria-expanded={isOpen}
          extraTouchPadding
          onPress={onToggle}
        />
        <IconButton
          iconName="delete"
          $color="danger"
          buttonName={t("Delete")}
          extraTouchPadding
          onPress={onDelete}
        />
      </div>
      {isOpen && (
        // Its fields are bound to a place in the list.
        <Stack key={index} className={styles.rowBody}>
          <FormTextField
            name={`attributes.${index}.label`}
            i18nName="FieldName"
            label={t("FieldName")}
            placeholder={t("EnterFieldLabel")}
          />
          {isSelectFieldType(fieldType) && <ChoicesEditor index={index} />}
          {isSmartFormFieldType(fieldType) && <TemplateEditor index={index} />}
          <Stack $size="S_100">
            {checkboxes.map((checkbox) => (
              <Flag key={checkbox.name} index={index} {...checkbox} />
            ))}
          </Stack>
        </Stack>
      )}
    </li>
  );
}

type RowPartProps = Pick<AttributeRowProps, "index" | "fieldType">;

/**
 * The icon of the field type stands in until an emoji is chosen; `iconName` is left undefined
 * afterwards so that the two do not show together.
 */
function RowEmoji({ index, fieldType }: RowPartProps) {
  const { t } = useTranslation();
  const [emoji, setEmoji] = useAttributePart(index, "emoji");
  const trigger = (
    <IconButton
      className={styles.emoji}
      aria-label={t("ChooseEmoji")}
      iconName={emoji ? undefined : getFieldTypeIcon(fieldType)}
    >
      {emoji}
    </IconButton>
  );
  return <EmojiInput value={emoji} onChange={setEmoji} trigger={trigger} />;
}

/**
 * Reads label and flag from the form, not from props, so the title changes as the member types.
 */
function RowTitle({ index, fieldType }: RowPartProps) {
  const { t } = useTranslation();
  const [label] = useAttributePart(index, "label");
  const [required] = useAttributePart(index, "required");
  // Limited to this row's part of the form. An error in any of its fields colours the title, which
  // tells the member where to look even while the row is closed.
  const { errors } = useFormState<AttributesValues>({ name: `attributes.${index}` });
  // An empty label also falls back to "Untitled", because `||` treats "" like a missing value.
  return (
    <div className={styles.rowTitle}>
      <Text $preset="h5" $clampTextRow={2} $colorTheme={errors.attributes?.[index] ? "danger" : "default"}>
        {label || t("Untitled")}
        {required && "*"}
      </Text>
      <Text $preset="pSmall" $colorTheme="subtle">
        {getFieldTypeLabel(fieldType, t)}
      </Text>
    </div>
  );
}

function Flag({
  index,
  name,
  i18nLabel,
  defaultValue = false,
  i18nHelpText,
}: AttributeCheckbox & { index: number }) {
  const { t } = useTranslation();
  // The default applies to undefined alone. With `defaultValue` true, an attribute that lacks the
  // key shows as checked, while one that holds false stays unchecked.
  const [isSet = defaultValue, setFlag] = useAttributePart(index, name);
  return (
    <div className={styles.flag}>
      <Checkbox isSelected={isSet} onChange={setFlag}>
        {t(i18nLabel)}
      </Checkbox>
      {i18nHelpText && <InfoPopover description={t(i18nHelpText)} maxWidth={300} />}
    </div>
  );
}
