import { type FieldValues, type SubmitHandler, type UseFormReturn, useFormState } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useSearchParams } from "react-router";
import { Button } from "../../buttons/Button.tsx";
import { SolidButton } from "../../buttons/SolidButton.tsx";
import { useFormExtended } from "../../forms/useFormExtended.ts";

interface MobileFloatingDockOptions<Values extends FieldValues, Sent> {
  formMethods: UseFormReturn<Values, unknown, Sent>;
  onSubmit: SubmitHandler<Sent>;
  /** The form makes a new record. One that was opened as a copy can be saved as it is. */
  create?: boolean;
}

/** What a phone's page shows at its foot while its form has changes. */
export function useMobileFloatingDock<Values extends FieldValues, Sent>(
  options: MobileFloatingDockOptions<Values, Sent>,
) {
  const { formMethods, onSubmit, create } = options;
  const { t } = useTranslation();
  const [search] = useSearchParams();
  const formState = useFormState({ control: formMethods.control });
  const { isReallyDirty, isCancelDisabled, isSubmitDisabled } = useFormExtended({ formState });
  return {
    isVisible: isReallyDirty || (create === true && search.has("duplicate")),
    actions: (
      <>
        <SolidButton $size="small" isDisabled={isCancelDisabled} onPress={() => formMethods.reset()}>
          {t("Cancel")}
        </SolidButton>
        <Button
          $size="small"
          $color="brand"
          isDisabled={isSubmitDisabled}
          $isLoading={formState.isSubmitting}
          onPress={() => void formMethods.handleSubmit(onSubmit)()}
        >
          {t("Save")}
        </Button>
      </>
    ),
    children: t("UnsavedChanges"),
  };
}
