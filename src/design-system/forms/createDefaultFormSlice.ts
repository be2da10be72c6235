// Pages use `useRecordForm`. This is a record's form in a page's store: looked at, edited, saved, or left with a question.
import { replaceEqualDeep } from "@tanstack/react-query";
import { pickChanges } from "./pickChanges.ts";
import type { StoreTools } from "./StoreTools.ts";

const FORM_STATE = {
  VIEW: "view",
  /** Being edited, with nothing changed. */
  EDIT_INIT: "editInit",
  EDITED: "edited",
  SUBMITTING: "submitting",
} as const;
type FORM_STATE = (typeof FORM_STATE)[keyof typeof FORM_STATE];

/** The modal that asks whether changes may be lost. */
const UNSAVED_CHANGES_MODAL = "unsaved_changes";

type FieldMessages = Partial<Record<string, string>>;

interface FormErrors {
  formError: string;
  fieldsError: FieldMessages;
}

interface FormValidation {
  valid?: boolean;
  errors?: FormErrors | null;
  warnings?: FieldMessages | null;
}

export interface DefaultFormConfig<Values> {
  create?: boolean;
  formInitial?: Values;
  defaultFormValues?: Values;
  validateInputCallback?(values: Values): FormValidation;
}

type Updater<Value> = Value | ((previous: Value | undefined) => Value);

export interface DefaultFormSlice<Values extends object> {
  f_state: FORM_STATE;
  /** As loaded or last saved. */
  f_initial: Values | null;
  f_values: Values | null;
  f_create: boolean;
  f_submittedOnce: boolean;
  f_errorMessages: FormErrors | null;
  f_warningMessages: FieldMessages | null;
  f_valid: boolean;
  f_displayed_modal: string | null;
  f_isSubmitting: boolean;
  f_initial_loading: boolean;
  /** Asks first when something would be lost, else does it. */
  onFormDismiss(onUnchanged?: () => void): void;
  onFormDismissCancel(): void;
  onFormDismissContinue(values?: Values, onDismissed?: () => void): void;
  onDisplayedModalUpdate(modalId: string | null): void;
  onModalShownUpdate(modalId: string | null): void;
  onFormEditInit(): void;
  onFormStateReevaluated(): void;
  onFormFieldUpdate<Field extends keyof Values>(field: Field, value: Updater<Values[Field]>): void;
  onFormValueUpdate(values: Values): void;
  /** For a record that has just been loaded. */
  onFormValueOverwrite(values: Values): void;
  onInitialLoadingUpdate(isLoading: boolean): void;
  /** Never fails: what went wrong stands in the form's error. */
  onSubmit(save: (values: Values) => Promise<Values | null | undefined>): Promise<void>;
}

export function createDefaultFormSlice<Values extends object>(
  { set, get }: StoreTools<DefaultFormSlice<Values>>,
  { create, formInitial, defaultFormValues, validateInputCallback }: DefaultFormConfig<Values>,
): DefaultFormSlice<Values> {
  const change = (label: string, changes: Partial<DefaultFormSlice<Values>>) =>
    set((state) => void Object.assign(state, changes), false, `defaultForm/${label}`);
  const isUnchanged = () => isSame(get().f_values, get().f_initial);

  return {
    f_state: create ? FORM_STATE.EDIT_INIT : FORM_STATE.VIEW,
    f_initial: formInitial ?? defaultFormValues ?? null,
    f_values: formInitial ?? null,
    f_create: create ?? false,
    f_submittedOnce: false,
    f_errorMessages: null,
    f_warningMessages: null,
    f_valid: true,
    f_displayed_modal: null,
    f_isSubmitting: false,
    f_initial_loading: false,

    onFormDismiss(onUnchanged) {
      if (isUnchanged()) onUnchanged?.();
      else change("onFormDismiss", { f_displayed_modal: UNSAVED_CHANGES_MODAL });
    },
    onFormDismissCancel: () => change("onFormDismissCancel", { f_displayed_modal: null }),
    onFormDismissContinue(values, onDismissed) {
      change("onFormDismissContinue", {
        f_displayed_modal: null,
        f_values: values ?? get().f_initial,
        f_errorMessages: null,
        f_submittedOnce: false,
        f_state: FORM_STATE.VIEW,
      });
      onDismissed?.();
    },
    onDisplayedModalUpdate: (modalId) => change("onDisplayedModalUpdate", { f_displayed_modal: modalId }),
    onModalShownUpdate: (modalId) => change("onModalShownUpdate", { f_displayed_modal: modalId }),

    onFormEditInit: () => change("onFormEditInit", { f_state: FORM_STATE.EDIT_INIT }),
    onFormStateReevaluated() {
      change("onFormStateReevaluated/checkEditted", {
        f_state: isUnchanged() ? FORM_STATE.EDIT_INIT : FORM_STATE.EDITED,
      });
      const { f_submittedOnce, f_values } = get();
      if (!f_submittedOnce || !f_values) return;
      const { valid = true, errors = null, warnings = null } = validateInputCallback?.(f_values) ?? {};
      change("onFormStateReevaluated/validateFormInput", {
        f_valid: valid,
        f_errorMessages: errors,
        f_warningMessages: warnings,
      });
    },
    onFormFieldUpdate(field, value) {
      const values = get().f_values;
      const next = value instanceof Function ? value(values?.[field]) : value;
      change("onFormFieldUpdate", { f_values: { ...values, [field]: next } as Values });
      get().onFormStateReevaluated();
    },
    onFormValueUpdate(values) {
      change("onFormValueUpdate", { f_values: values });
      get().onFormStateReevaluated();
    },
    onFormValueOverwrite: (values) => change("onFormValueOverwrite", { f_values: values, f_initial: values }),
    onInitialLoadingUpdate: (isLoading) => change("onInitialLoadingUpdate", { f_initial_loading: isLoading }),

    async onSubmit(save) {
      if (get().f_isSubmitting) return;
      const submitted = get().f_values;
      change("onSubmit", { f_submittedOnce: true, f_isSubmitting: true, f_state: FORM_STATE.SUBMITTING });
      try {
        const saved = submitted && (await save(submitted));
        if (!saved) {
          change("onSubmitNull", { f_isSubmitting: false, f_state: FORM_STATE.EDITED });
          return;
        }
        const typedMeanwhile = pickChanges(submitted, get().f_values);
        change("onSubmitSuccess", {
          f_initial: saved,
          f_values: { ...saved, ...typedMeanwhile },
          f_errorMessages: null,
          f_state: Object.keys(typedMeanwhile).length > 0 ? FORM_STATE.EDITED : FORM_STATE.VIEW,
          f_isSubmitting: false,
          f_create: false,
        });
      } catch (failure) {
        change("onSubmitError", {
          f_errorMessages: {
            fieldsError: get().f_errorMessages?.fieldsError ?? {},
            formError: failure instanceof Error ? failure.message : String(failure),
          },
          f_isSubmitting: false,
          f_state: FORM_STATE.EDITED,
        });
      }
    },
  };
}

/** Gives back the first of two values that say the same. */
const isSame = (a: unknown, b: unknown) => replaceEqualDeep(a, b) === a;
