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
import { isRecord, type JoinRules, pickLike } from "../../core/services/recordChanges.ts";
import { keepUntilWritten } from "../../core/services/unsavedWork.ts";
import { copyValue } from "../../core/values/copyValue.ts";
import { useStableCallback } from "../behaviour/useStableCallback.ts";
import { dropUnfinishedFields, stopAtUnfinishedField } from "../fields/unfinishedFields.ts";
import { createEdits } from "./createEdits.ts";
import { type FormPictures, usePictureUpload } from "./usePictureUpload.ts";

export interface FormEdit<Values> {
  /** The whole record, with the fields that no screen shows. A new record is made of these. */
  values: Values;
  /**
   * For a record that is there already: the edited fields alone, joined with what others have changed in them. It takes
   * the record as it is stored by then, in the form's shape.
   */
  changes: (stored: Values) => Partial<Values>;
  /** What each field held when the person began on it. */
  before: Values;
  /** The same, with what failed saves have left in the record: for a save that joins the edit by itself. */
  findBefore: (stored: Values) => Values;
  /** An earlier save has failed, and may have stored something all the same. */
  isRetry?: boolean;
}

export interface SaveOutcome {
  lacksPicture: boolean;
  /** Something was typed while the save was under way. A dialog that closed now would lose it. */
  hasNewEdits: boolean;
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
  onSaved?: ((saved: Values, outcome: SaveOutcome) => void) | undefined;
  /** Beside keeping it as `failure`, which nobody sees once the form has been left. */
  onFailed?: ((failure: unknown) => void) | undefined;
  /** Beside emptying the form. */
  onCancel?: (() => void) | undefined;
  pictures?: NoInfer<FormPictures<Values>> | undefined;
  /** How fields are joined that two people have edited, beyond the usual way. */
  joins?: JoinRules<NoInfer<Values>> | undefined;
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
  rememberEdits: (fields: readonly (keyof Values)[]) => () => void;
}

/** Typing does not draw the caller again: its buttons ask `useFormButtons`, its fields `useField`. */
export function useRecordForm<Values extends FieldValues>(
  description: RecordFormDescription<Values>,
): RecordForm<Values> & { submit: () => Promise<void> } {
  const { schema, save, onSaved, joins, isDisabled = false, startsUnsaved = false } = description;
  const record = useSameWhileEqual(description.record);
  const formMethods = useForm<Values>({
    resolver: zodResolver(schema, { error: () => "FieldInvalidValue" }) as Resolver<Values>,
    defaultValues: record as DefaultValues<Values>,
    disabled: isDisabled,
    mode: description.validatesAtOnce ? "onChange" : "onSubmit",
    reValidateMode: description.revalidatesOnBlur ? "onBlur" : "onChange",
  });
  const { getValues, setValue, reset, resetDefaultValues } = formMethods;
  const uploadPictures = usePictureUpload<Values>(description.pictures);
  const [isSaving, setSaving] = useState(false);
  const [failure, setFailure] = useState<unknown>();
  // Two presses can fall between two drawings.
  const isBusy = useRef(false);
  const [edits] = useState(() => createEdits(record, joins));

  function fillIn(fields: Partial<Values>, options?: SetValueConfig) {
    const put = (path: string, value: unknown) =>
      setValue(path as Path<Values>, copyValue(value) as never, options);
    for (const [name, value] of Object.entries(fields)) {
      put(name, value);
      // A list inside a record hears of nothing but itself. Names of other parts need not be paths.
      const lists = isRecord(value) ? Object.entries(value).filter(([, part]) => Array.isArray(part)) : [];
      for (const [part, list] of lists) put(`${name}.${part}`, list);
    }
  }

  const follow = useStableCallback((next: Values) => {
    // Field by field: a reset would draw the entries of lists anew, and take the focus from whoever types there.
    fillIn(edits.follow(next, getValues(), isBusy.current));
    resetDefaultValues(next);
  });

  useEffect(() => {
    if (record !== edits.latest) follow(record);
  }, [record, edits, follow]);

  async function saveChecked(checked: Values, lacksAwaited: boolean): Promise<void> {
    const typed = copyValue(getValues());
    const { before, touched, isRetry } = edits.press(typed);
    // The picture was all that there was to save.
    if (lacksAwaited && !isRetry && Object.keys(touched).length === 0) return;
    const values = { ...typed, ...checked };
    const { withAddresses, unstored } = await uploadPictures(values, before);
    // What the schema has tidied elsewhere is nobody's edit.
    const edited = withAddresses({ ...before, ...pickLike(values, touched) });
    const saved = await save({
      values: withAddresses(values),
      before,
      ...edits.send({ before, typed: edited }),
      isRetry,
    });
    if (saved === undefined) return edits.unsend();
    const typedMeanwhile = edits.settle(saved, copyValue(getValues()));
    reset(saved);
    fillIn({ ...unstored, ...typedMeanwhile }, { shouldDirty: true });
    onSaved?.(saved, {
      lacksPicture: lacksAwaited || Object.keys(unstored).length > 0,
      hasNewEdits: Object.keys(typedMeanwhile).length > 0,
    });
  }

  async function saveTyped(): Promise<void> {
    let checked = await check(formMethods);
    setSaving(checked !== undefined);
    let hasAll = true;
    if (checked && description.awaitValues) {
      hasAll = await description.awaitValues();
      checked = await check(formMethods);
    }
    if (checked) await saveChecked(checked, !hasAll);
  }

  async function submit(): Promise<void> {
    if (isBusy.current || isDisabled || stopAtUnfinishedField()) return;
    isBusy.current = true;
    setFailure(undefined);
    try {
      // The page may be left before the save has ended, and its edits with it.
      await keepUntilWritten(saveTyped);
    } catch (reason) {
      setFailure(reason);
      description.onFailed?.(reason);
    } finally {
      isBusy.current = false;
      setSaving(false);
    }
  }

  function rememberEdits(fields: readonly (keyof Values)[]) {
    const takeBack = edits.remember(copyValue(getValues()), fields);
    return () => fillIn(takeBack(getValues()), { shouldDirty: true });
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
      edits.beginAnew();
      reset(edits.latest);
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

function useSameWhileEqual<Value>(value: Value): Value {
  const [kept, keep] = useState(value);
  const latest = replaceEqualDeep(kept, value);
  if (latest !== kept) keep(latest);
  return latest;
}
