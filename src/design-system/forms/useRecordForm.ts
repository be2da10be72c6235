// The form of one record, on a page or in a dialog. It is made once the record has been read.

import { zodResolver } from "@hookform/resolvers/zod";
import { replaceEqualDeep } from "@tanstack/react-query";
import { useEffect, useRef, useState } from "react";
import {
  type DefaultValues,
  type FieldValues,
  type Path,
  type Resolver,
  type SetValueConfig,
  type UseFormReturn,
  useForm,
} from "react-hook-form";
import type { ZodMiniType } from "zod/mini";
import { type ByEntry, findChanges, layOver, pickLike } from "../../core/services/recordChanges.ts";
import { noteUnsavedWork } from "../../core/services/unsavedWork.ts";
import { useStableCallback } from "../behaviour/useStableCallback.ts";
import { dropUnfinishedFields, stopAtUnfinishedField } from "../fields/unfinishedFields.ts";
import { type FormPictures, usePictureUpload } from "./usePictureUpload.ts";

export interface FormEdit<Values> {
  /** The whole record, with the fields that no screen shows. A new record is made of these. */
  values: Values;
  /** The edited fields alone, which `saveChanges` lays over a record that is there already. */
  changes: Partial<Values>;
  /** What each field held when the person began on it, for a comparison finer than by field. */
  before: Values;
}

export interface RecordFormDescription<Values extends FieldValues> {
  /** The record, or the defaults of a new one. When it changes, the fields that nobody has touched follow. */
  record: Values;
  /** Its messages are text keys; a rule without one says "FieldInvalidValue". */
  schema: ZodMiniType<FieldValues, FieldValues>;
  /** Waits for pictures that are on their way into the form. False if one could not be stored: the rest is saved. */
  awaitValues?: (() => Promise<boolean>) | undefined;
  /** Answers what the form is to show from now on, or nothing if it did not save. Rejects with the reason. */
  save: (edit: FormEdit<Values>) => Promise<Values | undefined>;
  onSaved?: ((saved: Values, outcome: { lacksPicture: boolean }) => void) | undefined;
  /** Beside keeping it as `failure`, which nobody sees once the form has been left. */
  onFailed?: ((failure: unknown) => void) | undefined;
  /** Beside emptying the form. */
  onCancel?: (() => void) | undefined;
  pictures?: NoInfer<FormPictures<Values>> | undefined;
  /** Fields that are records themselves, and whose entries count one by one. Any other counts as a whole. */
  byEntry?: NoInfer<ByEntry<Values>> | undefined;
  /** Nothing can be saved, and fields made with `useField` are disabled. */
  isDisabled?: boolean | undefined;
  /** There is something to save before anybody types, as with a copy. */
  startsUnsaved?: boolean | undefined;
  /** Not only after the first try to save. */
  validatesAtOnce?: boolean | undefined;
  /** After that try, when a field is left and not at each key. */
  revalidatesOnBlur?: boolean | undefined;
}

export interface RecordForm<Values extends FieldValues> {
  formMethods: UseFormReturn<Values>;
  isSaving: boolean;
  /** Why the last try failed. */
  failure: unknown;
  startsUnsaved: boolean;
  onSubmit: () => void;
  onCancel: () => void;
  /** For a dialog over some fields of the form. The answer takes back what has been edited in them since this call. */
  rememberEdits: (fields: ByEntry<Values>) => () => void;
}

/** Typing does not draw the caller again: its buttons ask `useFormButtons`, its fields `useField`. */
export function useRecordForm<Values extends FieldValues>(
  description: RecordFormDescription<Values>,
): RecordForm<Values> & { submit: () => Promise<void> } {
  const { schema, save, onSaved, byEntry, isDisabled = false, startsUnsaved = false } = description;
  const record = useSameWhileEqual(description.record);
  const formMethods = useForm<Values>({
    resolver: zodResolver(schema, { error: () => "FieldInvalidValue" }) as Resolver<Values>,
    defaultValues: record as DefaultValues<Values>,
    disabled: isDisabled,
    mode: description.validatesAtOnce ? "onChange" : "onSubmit",
    reValidateMode: description.revalidatesOnBlur ? "onBlur" : "onChange",
  });
  const { getValues, setValue, reset, resetDefaultValues } = formMethods;
  const uploadPictures = usePictureUpload(description.pictures, byEntry);
  const [isSaving, setSaving] = useState(false);
  const [failure, setFailure] = useState<unknown>();
  // Two presses can fall between two drawings.
  const isBusy = useRef(false);
  const known = useRef({ latest: record, before: record });
  /** The record may show an edit while that is being saved, and lose it again when it is refused. */
  const underWay = useRef<Partial<Values>>({});

  /** A field or an entry that was taken away has changed as well. */
  const compare = (before: Values, after: Values) =>
    findChanges<Values>(
      before,
      layOver(pickLike({} as Values, before, byEntry) as Values, after, byEntry),
      byEntry,
    );

  function fillIn(fields: Partial<Values>, options?: SetValueConfig) {
    const put = (path: string, value: unknown) =>
      setValue(path as Path<Values>, copyOf(value) as never, options);
    for (const [name, value] of Object.entries(fields)) {
      if (!byEntry?.includes(name)) put(name, value);
      else for (const [entry, part] of Object.entries(value)) put(`${name}.${entry}`, part);
    }
  }

  /** Shows `next`, but for the fields that the person has touched. */
  const follow = useStableCallback((next: Values) => {
    const typed = getValues();
    const touched = layOver(
      pickLike(typed, underWay.current, byEntry) as Values,
      compare(known.current.latest, typed),
      byEntry,
    );
    underWay.current = isBusy.current ? touched : {};
    const before = layOver(next, pickLike(known.current.before, touched, byEntry), byEntry);
    known.current = { latest: next, before };
    // Field by field: a reset would draw the entries of lists anew, and take the focus from whoever types there.
    fillIn(compare(typed, layOver(next, touched, byEntry)));
    resetDefaultValues(next);
  });

  useEffect(() => {
    if (record !== known.current.latest) follow(record);
  }, [record, follow]);

  function beginAnew(values: Values) {
    known.current = { latest: values, before: values };
    underWay.current = {};
    reset(values);
  }

  async function saveChecked(checked: Values, lacksAwaited: boolean): Promise<void> {
    const { latest, before } = known.current;
    const typed = copyOf(getValues());
    const whole = { ...typed, ...checked };
    const edit = { values: whole, changes: pickLike(whole, compare(latest, typed), byEntry), before };
    // The picture was all that there was to save.
    if (lacksAwaited && Object.keys(edit.changes).length === 0) return;
    const { edit: withPictures, unstored } = await uploadPictures(edit);
    const saved = await save(withPictures);
    if (saved === undefined) return;
    const typedMeanwhile = compare(typed, getValues());
    beginAnew(saved);
    fillIn({ ...unstored, ...typedMeanwhile }, { shouldDirty: true });
    onSaved?.(saved, { lacksPicture: lacksAwaited || Object.keys(unstored).length > 0 });
  }

  async function submit(): Promise<void> {
    if (isBusy.current || isDisabled || stopAtUnfinishedField()) return;
    isBusy.current = true;
    // The page may be left before the save has ended, and its edits with it.
    const forget = noteUnsavedWork();
    setFailure(undefined);
    try {
      let checked = await check(formMethods);
      setSaving(checked !== undefined);
      let hasAll = true;
      if (checked && description.awaitValues) {
        hasAll = await description.awaitValues();
        checked = await check(formMethods);
      }
      if (checked) await saveChecked(checked, !hasAll);
    } catch (reason) {
      setFailure(reason);
      description.onFailed?.(reason);
    } finally {
      forget();
      isBusy.current = false;
      setSaving(false);
    }
  }

  function rememberEdits(fields: ByEntry<Values>) {
    const edits = copyOf(compare(known.current.latest, getValues()));
    return () => {
      // What was not edited may have followed the record meanwhile.
      const before = layOver(known.current.latest, edits, byEntry);
      const since = Object.entries(compare(getValues(), before)).filter(([name]) => fields.includes(name));
      fillIn(Object.fromEntries(since) as Partial<Values>, { shouldDirty: true });
    };
  }

  return {
    formMethods,
    isSaving,
    failure,
    startsUnsaved,
    onSubmit: () => void submit(),
    /** For a question that stays open until the save is through. Never rejects. */
    submit,
    onCancel() {
      setFailure(undefined);
      dropUnfinishedFields();
      beginAnew(known.current.latest);
      description.onCancel?.();
    },
    rememberEdits,
  };
}

/** The values as the schema hands them on. Where it refuses them there are none, and the first wrong field has the focus. */
async function check<Values extends FieldValues>({
  handleSubmit,
}: UseFormReturn<Values>): Promise<Values | undefined> {
  let checked: Values | undefined;
  await handleSubmit((values) => {
    checked = values;
  })();
  return checked;
}

/** The form changes its values in place. Files stay the ones that they are. */
function copyOf<Value>(value: Value): Value {
  if (Array.isArray(value)) return value.map(copyOf) as Value;
  if (Object(value).constructor !== Object || value === null || value === undefined) return value;
  return Object.fromEntries(Object.entries(value).map(([key, part]) => [key, copyOf(part)])) as Value;
}

function useSameWhileEqual<Value>(value: Value): Value {
  const [kept, keep] = useState(value);
  const latest = replaceEqualDeep(kept, value);
  if (latest !== kept) keep(latest);
  return latest;
}
