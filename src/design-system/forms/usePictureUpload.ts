import { useState } from "react";
import { type FieldValues, get, type Path, set } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { AssetPurpose } from "../../../contracts/services/AssetCalls.ts";
import { storePicture } from "../../core/assets/storePicture.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { copyValue } from "../../core/values/copyValue.ts";

/** By the name of the field that holds a picked file, which is never sent itself. */
export type FormPictures<Values extends FieldValues> = Record<
  string,
  {
    purpose: AssetPurpose;
    /** The field that gets the stored picture's address. */
    addressField: Path<Values>;
    /** That field is a list, which then holds this picture alone. */
    isList?: boolean;
    /** If it cannot be stored, the record is saved with the picture that it had, and it waits for the next save. */
    isDispensable?: boolean;
  }
>;

/** Stores the picked pictures of a form before its record, and fails if one that is needed was not stored. */
export function usePictureUpload<Values extends FieldValues>(pictures: FormPictures<Values> = {}) {
  const { t } = useTranslation();
  const businessId = useAppContext().business?.businessId ?? "";
  // Another try to save does not store them again.
  const [addresses] = useState(() => new WeakMap<File, string>());

  return async (typed: Values, before: Values) => {
    const unstored: Record<string, File> = {};
    const stored = new Map<string, unknown>();
    for (const [name, { purpose, addressField, isList, isDispensable }] of Object.entries(pictures)) {
      const file: unknown = typed[name];
      if (!(file instanceof File)) continue;
      const address = addresses.get(file) ?? (await storePicture({ businessId, purpose, file }));
      if (address) {
        addresses.set(file, address);
        stored.set(addressField, isList ? [address] : address);
      } else {
        if (!isDispensable) throw new Error(t("PictureNotStored"));
        unstored[name] = file;
        stored.set(addressField, get(before, addressField));
      }
    }
    return {
      unstored: unstored as Partial<Values>,
      /** Puts the addresses in the place of the files. */
      withAddresses(values: Values): Values {
        const complete = copyValue(values);
        for (const name of Object.keys(pictures)) Reflect.deleteProperty(complete, name);
        for (const [field, value] of stored) set(complete, field, value);
        return complete;
      },
    };
  };
}
