import { useMemo, useState } from "react";
import { useTranslation } from "react-i18next";
import type { FieldLooks } from "../../design-system/fields/Field.tsx";
import { Select } from "../../design-system/selects/Select.tsx";
import { MSIC_CODE_PATTERN, useMsicCodes } from "../records/msicCodes.ts";

export type MsicCodeSelectProps = FieldLooks & {
  /** What is no code of five digits shows no choice. */
  code: string | null | undefined;
  /** As stored with the code; shown where the list lacks it. */
  codeDescription?: string | null | undefined;
  /** The description is empty for a typed code. */
  onChange(code: string, description: string): void;
  placeholder?: string | undefined;
  isRequired?: boolean | undefined;
  isDisabled?: boolean | undefined;
};

/** Chooses an industry code. Without the published list it takes any code that is typed. */
export function MsicCodeSelect({ code, codeDescription, onChange, ...looks }: MsicCodeSelectProps) {
  const { t } = useTranslation();
  const { MSIC_CODES, isComplete, isLoading } = useMsicCodes();
  const [search, setSearch] = useState("");
  const takesTyped = !isComplete && !isLoading;
  const typed = takesTyped && MSIC_CODE_PATTERN.test(search) ? search : "";
  const items = useMemo(() => {
    const texts = new Map(MSIC_CODES.map(({ Code, Description }) => [Code, Description]));
    if (code && MSIC_CODE_PATTERN.test(code) && !texts.has(code)) texts.set(code, codeDescription ?? "");
    if (typed && !texts.has(typed)) texts.set(typed, "");
    return Array.from(texts, ([value, text]) => ({
      value,
      text,
      label: text ? `${value} - ${text}` : value,
    }));
  }, [MSIC_CODES, code, codeDescription, typed]);
  return (
    <Select
      fullWidth
      searchable
      description={takesTyped ? t("TypeIndustryCode") : undefined}
      noResultsMessage={takesTyped ? t("TypeIndustryCode") : undefined}
      {...looks}
      items={items}
      selectedKey={items.some(({ value }) => value === code) ? code : null}
      onSearchChange={setSearch}
      onSelectionChange={(chosen) =>
        onChange(chosen, items.find(({ value }) => value === chosen)?.text ?? "")
      }
    />
  );
}
