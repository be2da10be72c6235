// The frame of every settings form. A page gives it a document, a schema and its cards, inside `settingsPage`:
// src/settings/pages/quotations/QuotationsSettingsPage.tsx is a whole one.
import { type FieldValues, useFormState } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useParams } from "react-router";
import type { ROUTES } from "../../core/addresses/ROUTES.ts";
import { useAppContext, useAppStore } from "../../core/session/AppContext.ts";
import { createRandomId } from "../../core/values/createRandomId.ts";
import type { Breadcrumb } from "../../design-system/breadcrumbs/Breadcrumbs.tsx";
import { useFormExtended } from "../../design-system/forms/useFormExtended.ts";
import type { FormEdit } from "../../design-system/forms/useRecordForm.ts";
import { RecordPage, type RecordPageProps } from "../../shell/record/RecordPage.tsx";
import { validateBranchFormSubmission } from "../records/validateBranchFormSubmission.ts";
import { BranchSettingsBanner } from "./BranchSettingsBanner.tsx";
import { RelevantSettingsCard } from "./RelevantSettingsCard.tsx";
import { useSettingsBreadcrumbs } from "./useSettingsBreadcrumbs.ts";

export interface SettingsFormPageProps<Values extends FieldValues>
  extends Omit<RecordPageProps<Values>, "record" | "heading" | "formName" | "save"> {
  /** A function gets the values as they are typed. */
  title: string | ((values: Partial<Values>) => string);
  /** What the toasts call the form, if not by its title. */
  formName?: string;
  /** The last breadcrumb, if not the form's name, and those between it and the section's. */
  crumb?: string;
  crumbsBetween?: readonly Breadcrumb[];
  /** Undefined until it has been read, null if it was never saved. */
  document: Partial<NoInfer<Values>> | null | undefined;
  /** What the form shows for the fields that the document lacks. */
  defaults?: Partial<NoInfer<Values>>;
  /** Answers the stored document, or nothing if it did not save. Rejects with the reason. */
  save: (edit: FormEdit<Values>) => Promise<Partial<NoInfer<Values>> | undefined>;
  /** The branch banner also shows in a business with one branch. */
  alwaysNamesBranch?: boolean;
  hidesRelevantSettings?: boolean;
}

export function SettingsFormPage<Values extends FieldValues>(props: SettingsFormPageProps<Values>) {
  const { href, title, document, defaults, children } = props;
  const { t } = useTranslation();
  const { business, branches } = useAppContext();
  const addToast = useAppStore((state) => state.addGlobalToast);
  const { branchId } = useParams();
  const getTitle = typeof title === "string" ? () => title : title;
  const { formName = getTitle({}), crumb = formName } = props;
  const breadcrumbs = useSettingsBreadcrumbs(href, crumb, props.crumbsBetween);
  const toValues = (stored: Partial<Values> | null) => ({ ...defaults, ...stored }) as Values;

  function isOfThisBranch({ branchId: formBranchId, businessId: formBusinessId }: Values): boolean {
    const check = validateBranchFormSubmission({
      urlBranchId: branchId,
      formBranchId,
      formBusinessId,
      sessionBusinessId: business?.businessId,
    });
    if (check.isValid) return true;
    addToast({ toastId: createRandomId(), color: "danger", title: t("Error"), children: check.errorMessage });
    return false;
  }

  async function save(edit: FormEdit<Values>) {
    if (branchId !== undefined && !isOfThisBranch(edit.values)) return undefined;
    const saved = await props.save({ ...edit, changes: (stored) => edit.changes(toValues(stored)) });
    return saved && toValues(saved);
  }

  const namesBranch = props.alwaysNamesBranch || (branches?.length ?? 0) > 1;
  return (
    <RecordPage<Values>
      {...props}
      formName={formName}
      heading={(values) => ({ title: getTitle(values), breadcrumbs })}
      record={document === undefined ? undefined : toValues(document)}
      save={save}
    >
      {branchId !== undefined && namesBranch && <FormBranchBanner href={href} branchId={branchId} />}
      {children}
      {!props.hidesRelevantSettings && <RelevantSettingsCard currentPage={href} branchId={branchId} />}
    </RecordPage>
  );
}

function FormBranchBanner(props: { href: ROUTES; branchId: string }) {
  const { isReallyDirty } = useFormExtended({ formState: useFormState() });
  return <BranchSettingsBanner {...props} isFormDirty={isReallyDirty} />;
}
