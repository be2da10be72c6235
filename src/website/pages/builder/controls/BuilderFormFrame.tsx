/*
 * Joins the builder's form to the page frame. The form comes from the context, its button states
 * and errors are derived from it here, and the results go to `BuilderFrame` as finished elements
 * and props.
 */
import type { ReactNode } from "react";
import { useFormState } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../../core/device/useTessaroScreenBreakpoint.ts";
import { buildFormActions } from "../../../../design-system/forms/buildFormActions.tsx";
import { FormErrorsBanner } from "../../../../design-system/forms/FormErrorsBanner.tsx";
import { useFormButtons } from "../../../../design-system/forms/useFormButtons.ts";
import { HelpHotspot } from "../../../../help/widgets/HelpHotspot.tsx";
import { useMiniprogramCustomisationContext } from "../state/MiniprogramCustomisationContext.ts";
import { BuilderFrame } from "./BuilderFrame.tsx";

/** Of the sections, only the links can be wrong, and another panel may be open by then. */
const FIELD_NAMES = { landingPageWidgets: "Links" };

export interface BuilderFormFrameProps {
  children: ReactNode;
}

/** The page around the builder, with its Save and Cancel. Typing draws it again, and not what is inside. */
export function BuilderFormFrame({ children }: BuilderFormFrameProps) {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { form } = useMiniprogramCustomisationContext();
  const { isUnsaved, isCancelDisabled, isSubmitDisabled } = useFormButtons(form);
  // The form is named through `control`, so the hook works without a form provider above it, and a
  // change of the errors draws the banner again.
  const { errors } = useFormState({ control: form.formMethods.control });
  // One description of the two buttons yields both sets. The large one stands in the header, where
  // a small screen shows the help hotspot instead, and the mobile one goes along with the unsaved
  // changes.
  const { largeActions, mobileActions } = buildFormActions({
    cancel: { label: t("Cancel"), onClick: form.onCancel, isDisabled: isCancelDisabled },
    save: {
      label: t("Save"),
      onClick: form.onSubmit,
      isDisabled: isSubmitDisabled,
      isLoading: form.isSaving,
    },
  });
  // `children` was created by the parent, so it is the same element on each render caused here,
  // and React can skip it.
  return (
    <BuilderFrame
      actions={
        isSmallScreen ? (
          <HelpHotspot infoId="miniprogram-preview-mobile-warning" placement="bottom end" />
        ) : (
          largeActions
        )
      }
      errorBanner={<FormErrorsBanner errors={errors} fieldNames={FIELD_NAMES} />}
      unsavedChanges={{ isVisible: isUnsaved, children: t("UnsavedChanges"), actions: mobileActions }}
    >
      {children}
    </BuilderFrame>
  );
}
