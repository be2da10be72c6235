import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { AssetPurpose } from "../../../contracts/services/AssetCalls.ts";
import { storePicture } from "../../core/assets/storePicture.ts";
import { type ByEntry, layOver, pickLike } from "../../core/services/recordChanges.ts";
import { useAppContext } from "../../core/session/AppContext.ts";

/** By the name of the field that holds a picked file. That field is never sent; what `toFields` gives is. */
export type FormPictures<Values> = Record<
  string,
  {
    purpose: AssetPurpose;
    toFields: (address: string) => Partial<Values>;
    /** If it cannot be stored, the record is saved with the picture that it had, and it waits for the next save. */
    isDispensable?: boolean;
  }
>;

/** Stores the picked pictures of a form before its record, and fails if one that is needed was not stored. */
export function usePictureUpload<Values extends object>(
  pictures: FormPictures<Values> = {},
  byEntry: ByEntry<Values> = [],
) {
  const { t } = useTranslation();
  const businessId = useAppContext().business?.businessId ?? "";
  // Another try to save does not store them again.
  const [addresses] = useState(() => new WeakMap<File, string>());

  return async <Edit extends { values: Values; changes: Partial<Values>; before: Values }>(edit: Edit) => {
    let values = { ...edit.values };
    let changes = { ...edit.changes };
    const unstored: Record<string, File> = {};
    for (const [name, { purpose, toFields, isDispensable }] of Object.entries(pictures)) {
      const file: unknown = Reflect.get(values, name);
      for (const fields of [values, changes]) Reflect.deleteProperty(fields, name);
      if (!(file instanceof File)) continue;
      const address = addresses.get(file) ?? (await storePicture({ businessId, purpose, file }));
      if (address) {
        addresses.set(file, address);
        values = layOver(values, toFields(address), byEntry);
        changes = layOver(changes, toFields(address), byEntry);
      } else {
        if (!isDispensable) throw new Error(t("PictureNotStored"));
        unstored[name] = file;
        values = layOver(values, pickLike(edit.before, toFields(""), byEntry), byEntry);
        changes = leaveOut(changes, toFields(""), byEntry) as Partial<Values>;
      }
    }
    return { edit: { ...edit, values, changes }, unstored: unstored as Partial<Values> };
  };
}

const leaveOut = (changes: object, fields: object, byEntry: readonly string[] = []): object =>
  Object.fromEntries(
    Object.entries(changes).flatMap(([name, value]) => {
      if (!(name in fields)) return [[name, value]];
      return byEntry.includes(name) ? [[name, leaveOut(value, Reflect.get(fields, name))]] : [];
    }),
  );
