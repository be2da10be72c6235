import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { AssetPurpose } from "../../../contracts/services/AssetCalls.ts";
import { uploadAssetForUrl } from "../../core/assets/callAddAsset.ts";
import { useAppContext } from "../../core/session/AppContext.ts";

/** By the name of the field that holds a picked file. That field is never sent; what `toFields` gives is. */
export type FormPictures<Values> = Record<
  string,
  {
    purpose: AssetPurpose;
    toFields: (address: string) => Partial<Values>;
    /** If it cannot be stored, the record is saved with the picture that it had, and the edit `lacksPicture`. */
    isDispensable?: boolean;
  }
>;

/** Stores the picked pictures of a form before its record, and fails if one that is needed was not stored. */
export function usePictureUpload<Values extends object>(pictures: FormPictures<Values> = {}) {
  const { t } = useTranslation();
  const businessId = useAppContext().business?.businessId ?? "";
  // Another try to save does not store them again.
  const [addresses] = useState(() => new WeakMap<File, string>());

  return async <Edit extends { values: Values; changes: Partial<Values>; before: Values }>(
    edit: Edit,
  ): Promise<Edit & { lacksPicture: boolean }> => {
    let lacksPicture = false;
    const values = { ...edit.values };
    const changes = { ...edit.changes };
    for (const [name, { purpose, toFields, isDispensable }] of Object.entries(pictures)) {
      const file: unknown = Reflect.get(values, name);
      for (const fields of [values, changes]) Reflect.deleteProperty(fields, name);
      if (!(file instanceof File)) continue;
      const address = addresses.get(file) ?? (await uploadAssetForUrl({ businessId, purpose, file }));
      if (!address) {
        if (!isDispensable) throw new Error(t("PictureNotStored"));
        lacksPicture = true;
        for (const field of Object.keys(toFields(""))) {
          Reflect.deleteProperty(changes, field);
          Reflect.set(values, field, Reflect.get(edit.before, field));
        }
        continue;
      }
      addresses.set(file, address);
      for (const fields of [values, changes]) Object.assign(fields, toFields(address));
    }
    return { ...edit, values, changes, lacksPicture };
  };
}
