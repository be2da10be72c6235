import { useFormContext, useWatch } from "react-hook-form";
import type { EditedAttribute } from "./attributesForm.ts";

/** One part of the attribute at `index`. Unlike a registered field, it stays absent until somebody sets it. */
export function useAttributePart<Part extends keyof EditedAttribute>(index: number, part: Part) {
  const { setValue } = useFormContext();
  const name: string = `attributes.${index}.${part}`;
  const value = useWatch<Record<string, unknown>, string>({ name }) as EditedAttribute[Part];
  return [value, (next: EditedAttribute[Part]) => setValue(name, next, { shouldDirty: true })] as const;
}
