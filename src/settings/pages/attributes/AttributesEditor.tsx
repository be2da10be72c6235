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
  const { fields, append, remove, swap } = useFieldArray<AttributesValues, "attributes">({
    name: "attributes",
  });
  // By its place: a reset of the form gives every row a new id.
  const [open, setOpen] = useState<number>();

  function add(fieldType: ATTRIBUTE_FIELD_TYPE) {
    flushSync(() => {
      append(createAttribute(attributeType, fieldType, checkboxes), { shouldFocus: false });
      setOpen(fields.length);
    });
    // What is typed next replaces the name that it begins with.
    setFocus(`attributes.${fields.length}.label`, { shouldSelect: true });
  }

  function exchange(from: number, to: number) {
    swap(from, to);
    if (open === from || open === to) setOpen(from + to - open);
  }

  function deleteRow(index: number) {
    remove(index);
    if (open !== undefined && open >= index) setOpen(open === index ? undefined : open - 1);
  }

  return (
    <div className={styles.editor}>
      <Stack $size="S_300">
        {fields.length === 0 ? (
          <EmptyState title={props.emptyStateTitle}>{props.emptyStateDescription}</EmptyState>
        ) : (
          <SortArea ids={fields.map(({ id }) => id)} sorting="swap" startAfter={DRAG_START} onDrop={exchange}>
            <ul className={styles.rows}>
              {fields.map(({ id, fieldType }, index) => (
                <AttributeRow
                  key={id}
                  id={id}
                  index={index}
                  fieldType={fieldType}
                  checkboxes={checkboxes}
                  isOpen={open === index}
                  onToggle={() => setOpen(open === index ? undefined : index)}
                  onDelete={() => deleteRow(index)}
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
