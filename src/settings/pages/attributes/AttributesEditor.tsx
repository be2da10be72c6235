/*
 * Edits a list of attributes: existing ones as sortable rows, and a card of field types from which
 * new ones are added. The list belongs to the surrounding form, which must provide the form
 * context, and `useFieldArray` makes the additions, removals and swaps there. This component
 * itself remembers which row is open. It holds a single id, so opening one row closes another.
 */
import { type ReactNode, useState } from "react";
import { flushSync } from "react-dom";
import { useFieldArray, useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { ATTRIBUTE_FIELD_TYPE } from "../../../../contracts/customers.ts";
import { ATTRIBUTE_FIELD_TYPES } from "../../../customers/records/attributeTypes.ts";
import { TileButton } from "../../../design-system/buttons/TileButton.tsx";
import { Card } from "../../../design-system/cards/Card.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { SortArea } from "../../../design-system/lists/SortArea.tsx";
import { AttributeRow } from "./AttributeRow.tsx";
import styles from "./attributes.module.css";
import {
  type AttributeCheckbox,
  type AttributesValues,
  type AttributeType,
  createAttribute,
  DRAG_START,
} from "./attributesForm.ts";

export interface AttributesEditorProps {
  attributeType: AttributeType;
  /**
   * Used for two things: the checkboxes in each row, and the making of a new attribute.
   */
  checkboxes: readonly AttributeCheckbox[];
  emptyStateTitle: string;
  emptyStateDescription: string;
  /** Under the list. */
  footerSlot?: ReactNode;
}

/** Edits the list `attributes` of the form around it. */
export function AttributesEditor(props: AttributesEditorProps) {
  const { attributeType, checkboxes } = props;
  const { t } = useTranslation();
  const { setFocus } = useFormContext<AttributesValues>();
  // `fields` carries two ids: `id` is made by `useFieldArray` and serves as React key and sort id,
  // while `attributeId` is part of the attribute's data.
  const { fields, append, remove, swap } = useFieldArray<AttributesValues, "attributes">({
    name: "attributes",
  });
  /** Its `attributeId`: a save gives the rows new ids, and maybe other places. */
  const [open, setOpen] = useState<string>();

  function add(fieldType: ATTRIBUTE_FIELD_TYPE) {
    const attribute = createAttribute(attributeType, fieldType, checkboxes);
    // The label's input must be mounted before it can take the focus. Without `flushSync` the new
    // row would not be rendered yet when `setFocus` runs. `fields` is still the list of this
    // render, so its length is the new row's index: with three rows at 0 to 2, the new one is at
    // 3.
    flushSync(() => {
      // Stops the field array from choosing a field to focus itself, as the label is focused
      // explicitly below.
      append(attribute, { shouldFocus: false });
      setOpen(attribute.attributeId);
    });
    // What is typed next replaces the name that it begins with.
    setFocus(`attributes.${fields.length}.label`, { shouldSelect: true });
  }

  // A drop exchanges two rows and leaves the others in place: dropping A on C turns A, B, C into
  // C, B, A. The `sorting` mode and the `swap` handler have to agree, or the preview would differ
  // from the result.
  return (
    <div className={styles.editor}>
      <Stack $size="S_300">
        {fields.length === 0 ? (
          <EmptyState title={props.emptyStateTitle}>{props.emptyStateDescription}</EmptyState>
        ) : (
          <SortArea ids={fields.map(({ id }) => id)} sorting="swap" startAfter={DRAG_START} onDrop={swap}>
            <ul className={styles.rows}>
              {fields.map(({ id, attributeId, fieldType }, index) => (
                <AttributeRow
                  key={id}
                  id={id}
                  index={index}
                  fieldType={fieldType}
                  checkboxes={checkboxes}
                  isOpen={open === attributeId}
                  onToggle={() => setOpen(open === attributeId ? undefined : attributeId)}
                  onDelete={() => remove(index)}
                />
              ))}
            </ul>
          </SortArea>
        )}
        {props.footerSlot}
      </Stack>
      <div className={styles.adding}>
        <Card header={t("AddField")}>
          <div className={styles.types}>
            {ATTRIBUTE_FIELD_TYPES.map(({ value, i18nLabel, iconName }) => (
              <TileButton key={value} iconName={iconName} className={styles.type} onPress={() => add(value)}>
                {t(i18nLabel)}
              </TileButton>
            ))}
          </div>
        </Card>
      </div>
    </div>
  );
}
