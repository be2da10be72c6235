import type { TFunction } from "i18next";
import { getErrorMessages } from "../../display/formHelpers/getErrorMessages.ts";

export type TranslateErrorMessage = (fieldName: string, message: string) => string;

/**
 * What is wrong with the list of a form, one line for each field of a row and one for the list itself. Rows are counted
 * from 1.
 */
export function listRowErrors(
  errors: unknown,
  t: TFunction,
  translate: TranslateErrorMessage = (_, message) => t(message),
): string[] {
  const rows: unknown[] = Array.isArray(errors) ? errors : [];
  const rowLines = rows.flatMap((row, index) =>
    Object.entries(row ?? {}).flatMap(([field, error]) => {
      const message = getErrorMessages(error);
      return message ? `${t("Item")} ${index + 1} - ${translate(field, message)}` : [];
    }),
  );
  // A list that has rows keeps the error of its own beside theirs.
  const { root = rows.length > 0 ? undefined : errors } = Object(errors);
  const message = getErrorMessages(root);
  return message ? [...rowLines, t(message)] : rowLines;
}
