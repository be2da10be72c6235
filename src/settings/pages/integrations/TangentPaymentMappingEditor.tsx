/*
 * Edits the form's map from payment key to tender code. Standard keys always have a select of
 * their own, and the remaining entries appear as rows whose key can be typed. Each change builds a
 * new mapping and passes it to onChange, so the form field stays the one source of truth; a row
 * keeps only its unfinished text. Row ids are held apart from the mapping, because the keys
 * themselves can change.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { TANGENT_TENDER_CODES, type TangentTenderCode } from "../../../../contracts/mallSales.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { TextField } from "../../../design-system/fields/TextField.tsx";
import { useField } from "../../../design-system/forms/useField.ts";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Select } from "../../../design-system/selects/Select.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import type { TangentFormValues } from "../../records/tangentForm.ts";
import {
  addCustomMapping,
  removeMapping,
  renameMapping,
  TANGENT_STANDARD_PAYMENT_KEYS,
} from "./paymentMapping.ts";
import styles from "./tangent.module.css";

const TENDERS = TANGENT_TENDER_CODES.map((value) => ({ value }));
/**
 * A choice on screen only. Picking it removes the key from the mapping, so the word does not end
 * up there as a code. It is offered just for a key that has a code; otherwise the placeholder
 * already shows the same label.
 */
const IGNORED = { value: "ignored", i18nLabel: "TangentMappingIgnored" } as const;

export function TangentPaymentMappingEditor() {
  const { t } = useTranslation();
  const { value: mapping, onChange } = useField<TangentFormValues, "paymentMapping">("paymentMapping");
  // Whatever is not a standard key counts as custom, so there is no separate flag to keep in step.
  const custom = Object.entries(mapping).filter(([key]) => !TANGENT_STANDARD_PAYMENT_KEYS.includes(key));
  // A row is renamed when its field is left. Drawn anew then, it would lose the press or the focus that left it.
  const [rowIds] = useState(() => new Map<string, string>());

  // Gives a key its id on first sight and the same one on later renders. It writes to the map
  // while rendering, which causes no redraw, as the map object itself stays the same.
  function rowIdOf(key: string): string {
    const id = rowIds.get(key) ?? createRandomId();
    rowIds.set(key, id);
    return id;
  }

  function commit(oldKey: string, newKey: string, code: TangentTenderCode) {
    const id = rowIdOf(oldKey);
    // The delete must come before the set. When only the code changes, oldKey equals newKey, and
    // the reverse order would throw the id away and mount the row anew. Renaming "Voucher" to
    // "Gift" moves the id of "Voucher" to "Gift", so React keeps the row.
    rowIds.delete(oldKey);
    rowIds.set(newKey, id);
    onChange(renameMapping(mapping, oldKey, newKey, code));
  }

  return (
    <Stack>
      <Text $colorTheme="subtle">{t("TangentPaymentMappingDesc")}</Text>
      <Text $preset="h5">{t("TangentMappingStandardHeader")}</Text>
      <div className={styles.standard}>
        {TANGENT_STANDARD_PAYMENT_KEYS.map((key) => (
          <Select
            key={key}
            fullWidth
            label={key}
            placeholder={t(IGNORED.i18nLabel)}
            items={mapping[key] ? [...TENDERS, IGNORED] : TENDERS}
            selectedKey={mapping[key]}
            onSelectionChange={(code) =>
              onChange(code === IGNORED.value ? removeMapping(mapping, key) : { ...mapping, [key]: code })
            }
          />
        ))}
      </div>
      <Stack $size="S_50">
        <Text $preset="h5">{t("TangentMappingCustomHeader")}</Text>
        <Text $colorTheme="subtle">{t("TangentMappingCustomDesc")}</Text>
      </Stack>
      {custom.map(([key, code]) => (
        <TangentCustomMappingRow
          key={rowIdOf(key)}
          initialKey={key}
          code={code}
          onCommit={(newKey, newCode) => commit(key, newKey, newCode)}
          onRemove={() => onChange(removeMapping(mapping, key))}
        />
      ))}
      <div>
        <Button $size="small" iconName="plus" onPress={() => onChange(addCustomMapping(mapping))}>
          {t("TangentMappingAddCustom")}
        </Button>
      </div>
    </Stack>
  );
}

interface TangentCustomMappingRowProps {
  initialKey: string;
  code: TangentTenderCode;
  onCommit: (key: string, code: TangentTenderCode) => void;
  onRemove: () => void;
}

/**
 * One custom entry. The typed text stays local until the field is left, Enter is pressed or a code
 * is chosen; choosing a code commits the text along with it, so a half-finished rename is not
 * lost.
 */
function TangentCustomMappingRow({ initialKey, code, onCommit, onRemove }: TangentCustomMappingRowProps) {
  const { t } = useTranslation();
  // Takes initialKey at mount only. This works because the parent keeps the row mounted through a
  // rename, and the text then already equals the new key.
  const [text, setText] = useState(initialKey);
  // Leaving the field unchanged commits nothing. After Enter has committed "Gift", the parent
  // passes "Gift" back as initialKey, so the blur that follows does not commit a second time.
  const commitText = () => text !== initialKey && onCommit(text, code);
  return (
    <div className={styles.custom}>
      <TextField
        fullWidth
        aria-label={t("TangentMappingCustomKeyPlaceholder")}
        placeholder={t("TangentMappingCustomKeyPlaceholder")}
        value={text}
        onChange={setText}
        onBlur={commitText}
        // Enter saves the form without leaving the field.
        onKeyDown={({ key }) => key === "Enter" && commitText()}
      />
      <Select
        fullWidth
        aria-label={initialKey}
        items={TENDERS}
        selectedKey={code}
        onSelectionChange={(chosen) => onCommit(text, chosen)}
      />
      <SolidButton $size="small" $color="danger" onPress={onRemove}>
        {t("Remove")}
      </SolidButton>
    </div>
  );
}
