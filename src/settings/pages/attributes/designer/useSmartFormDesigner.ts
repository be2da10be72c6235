/*
 * Keeps a form's fields while they are designed, along with the selected field and the type that
 * waits to be placed. Placing, updating and deleting each build a new list from the current one
 * and hand it to the same inner function, which sets the state and tells the host, so neither
 * falls behind the other.
 */
import { useState } from "react";
import type { SmartFormFieldDefinition } from "../../../../../contracts/records/SmartForm.ts";
import { createField, type FieldType, type Point } from "./fieldGeometry.ts";

interface DesignerHost {
  /** Read once. */
  initialFieldDefinitions: SmartFormFieldDefinition[];
  /** Hears the whole list after every change. */
  onFieldDefinitionsChange: (fields: SmartFormFieldDefinition[]) => void;
}

export function useSmartFormDesigner({ initialFieldDefinitions, onFieldDefinitionsChange }: DesignerHost) {
  const [fields, setFields] = useState(initialFieldDefinitions);
  const [selectedFieldId, setSelectedFieldId] = useState<string>();
  const [addingFieldType, setAddingFieldType] = useState<FieldType>();

  function change(next: SmartFormFieldDefinition[]) {
    setFields(next);
    onFieldDefinitionsChange(next);
  }

  return {
    selectedFieldId,
    setSelectedFieldId,
    /** What the next press on the page places. */
    addingFieldType,
    setAddingFieldType,
    getFieldsForPage: (page: number) => fields.filter(({ pageNumber }) => pageNumber === page),
    placeField(page: number, centre: Point) {
      // Without a chosen type a press changes nothing. A placed field becomes the selected one and
      // the type is cleared, so each choice of a type yields one field.
      if (!addingFieldType) return;
      const field = createField(fields, addingFieldType, page, centre);
      change([...fields, field]);
      setSelectedFieldId(field.fieldId);
      setAddingFieldType(undefined);
    },
    updateField: (fieldId: string, changes: Partial<SmartFormFieldDefinition>) =>
      change(fields.map((field) => (field.fieldId === fieldId ? { ...field, ...changes } : field))),
    deleteField: (fieldId: string) => change(fields.filter((field) => field.fieldId !== fieldId)),
  };
}
