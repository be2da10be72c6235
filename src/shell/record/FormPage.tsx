// The frame around the form of one record. Most pages get it through `RecordPage`.
import type { ReactNode, SubmitEvent } from "react";
import { type FieldValues, FormProvider, useFormState, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { ROUTES } from "../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import type { BreadcrumbsProps } from "../../design-system/breadcrumbs/Breadcrumbs.tsx";
import { ScrollableForm } from "../../design-system/display/pageBodies/ScrollableForm.tsx";
import { buildFormActions, type FormAction } from "../../design-system/forms/buildFormActions.tsx";
import { FormErrorsBanner } from "../../design-system/forms/FormErrorsBanner.tsx";
import { useFormButtons } from "../../design-system/forms/useFormButtons.ts";
import type { RecordForm } from "../../design-system/forms/useRecordForm.ts";
import { Stack } from "../../design-system/layout/Stack.tsx";
import type { MenuItem } from "../../design-system/popovers/MenuItem.ts";
import { FailureBanner } from "../../design-system/toasts/FailureBanner.tsx";
import { NoEditWarningBanner } from "../../design-system/toasts/NoEditWarningBanner.tsx";
import { NoAccessPage } from "../header/NoAccessPage.tsx";
import { PageHeader } from "../header/PageHeader.tsx";
import type { PageHeaderProps } from "../header/PageHeaderProps.ts";
import { PageLayout } from "../header/PageLayout.tsx";
import styles from "./FormPage.module.css";
import { useFormRights } from "./useFormRights.ts";

export interface FormPageLooks<Values> {
  /** The route whose rights hold for the page. */
  href: ROUTES;
  /** Gets the values as they are typed; none while the record is not there. */
  heading: (values: Partial<Values>) => { title: string; breadcrumbs: BreadcrumbsProps["items"] };
  header?: Pick<PageHeaderProps, "description" | "onNavigateBack">;
  /** In place of the route's right to edit. */
  canEdit?: boolean;
  /** For a form that has nothing to show to those who may not save it. */
  needsEditRight?: boolean;
  /** "Save" waits for a change. */
  savesOnlyChanges?: boolean;
  /** In place of the word "Save". */
  saveAction?: Pick<FormAction, "label" | "iconName">;
  /** Buttons before "Cancel"; on phones a menu in the bar. */
  additionalActions?: readonly FormAction[];
  /** A menu after "Save", which phones go without. */
  menuItems?: MenuItem[];
  /** In the header of phones. */
  phoneActions?: ReactNode;
  /** Says why there is no saving, where the usual banner would mislead. */
  noEditBanner?: ReactNode;
  /** Text keys by which the banner calls fields whose own name is none. */
  fieldNames?: Readonly<Record<string, string>>;
  /** Errors show at their fields only. */
  hidesErrorsBanner?: boolean;
  /** Another page follows the save. Nothing can be typed meanwhile, for it would be lost. */
  leadsOn?: boolean;
  /** Tells of a failed save in place of the banner, also after the page has been left. */
  onFailed?: ((failure: unknown) => void) | undefined;
  /** The cards with the fields, and the dialogs that belong to them. */
  children: ReactNode;
}

export interface FormPageProps<Values extends FieldValues> extends FormPageLooks<Values> {
  form: RecordForm<Values>;
  /** Takes the page's place as long as there is nothing typed to lose. */
  standIn?: ReactNode;
}

export function FormPage<Values extends FieldValues>(props: FormPageProps<Values>) {
  const { form, href, additionalActions, menuItems, children } = props;
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { canView, canEdit, isDemoDisabled } = useFormRights(props);
  const { isUnsaved, mayBeStored, isCancelDisabled, isSubmitDisabled } = useFormButtons(form);
  const hasNothingToSave = props.savesOnlyChanges && isCancelDisabled && !form.isSaving && !mayBeStored;
  const maySave = canEdit && !hasNothingToSave;
  const { control } = form.formMethods;
  const { errors } = useFormState({ control });
  // Only the frame is drawn again with each key: the cards are the same elements as before.
  useWatch({ control });
  if (props.standIn && !isUnsaved) return props.standIn;
  const { title, breadcrumbs } = props.heading(canView ? form.formMethods.getValues() : {});

  const { largeActions, mobileActions } = buildFormActions({
    cancel: { label: t("Cancel"), onClick: form.onCancel, isDisabled: isCancelDisabled },
    save: {
      label: t("Save"),
      ...props.saveAction,
      onClick: form.onSubmit,
      isDisabled: isSubmitDisabled || !maySave,
      isLoading: form.isSaving,
    },
    additionalActions,
    menuItems,
  });

  function submit(event: SubmitEvent) {
    event.preventDefault();
    // The forms of dialogs report here too.
    if (maySave && event.target === event.currentTarget) form.onSubmit();
  }

  const listsErrors = !props.hidesErrorsBanner && Object.keys(errors).length > 0;
  const failure = props.onFailed ? undefined : form.failure;
  const banners = (failure !== undefined || listsErrors) && (
    <Stack $size="S_100" style={{ width: "100%" }}>
      {listsErrors && <FormErrorsBanner errors={errors} fieldNames={props.fieldNames} />}
      <FailureBanner failure={failure} />
    </Stack>
  );
  return (
    <PageLayout
      href={href}
      headerSlot={
        <PageHeader
          {...props.header}
          variant="form"
          title={title}
          breadcrumbs={{ items: breadcrumbs }}
          actionsSlot={canView && (isSmallScreen ? props.phoneActions : largeActions)}
          errorBanner={banners}
        />
      }
      unsavedChanges={{
        isVisible: canView && isUnsaved,
        children: t("UnsavedChanges"),
        actions: mobileActions,
      }}
    >
      {canView ? (
        <FormProvider {...form.formMethods}>
          <ScrollableForm $isMobile={isSmallScreen} onSubmit={submit}>
            {props.noEditBanner || <NoEditWarningBanner canEdit={canEdit} isDemoDisabled={isDemoDisabled} />}
            <div className={styles.fields} inert={props.leadsOn && form.isSaving}>
              {children}
            </div>
            <button type="submit" hidden />
          </ScrollableForm>
        </FormProvider>
      ) : (
        <NoAccessPage />
      )}
    </PageLayout>
  );
}
