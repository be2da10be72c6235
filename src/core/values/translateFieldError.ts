import i18next from "i18next";

/** The message of a field that was filled in wrongly, which may name the field; nothing while all is well. */
export function translateFieldError(fieldKey: string, errorKey?: string | null): string | undefined {
  return errorKey ? i18next.t(errorKey, { field: i18next.t(fieldKey) }) : undefined;
}
