/*
 * Joins the profile form and the credentials card on one settings page. The form's state is held
 * here and not in the profile card, because the bar for unsaved changes needs the same cancel and
 * save. The credentials card gets none of it: it saves by itself and does not raise that bar.
 */
import { useTranslation } from "react-i18next";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { buildFormActions } from "../../../design-system/forms/buildFormActions.tsx";
import { useFormButtons } from "../../../design-system/forms/useFormButtons.ts";
import { SettingsPageLayout } from "../../widgets/SettingsPageLayout.tsx";
import { settingsPage } from "../../widgets/settingsPage.tsx";
import { CredentialsCard } from "./CredentialsCard.tsx";
import { ProfileCard } from "./ProfileCard.tsx";
import { useProfileForm } from "./useProfileForm.ts";

const HREF = ROUTES.SETTINGS_ACCOUNT_GENERAL;

/**
 * The component can be named before it is written because function declarations are hoisted; as a
 * const arrow function it would throw here when the module loads.
 */
export const AccountGeneralPage = settingsPage(HREF, AccountGeneral);

function AccountGeneral() {
  const { t } = useTranslation();
  const form = useProfileForm();
  const { isUnsaved, isCancelDisabled, isSubmitDisabled } = useFormButtons(form);
  // Only the mobile set of buttons is taken, for the bar of unsaved changes. They call the same
  // handlers as the form handed to the profile card.
  const { mobileActions } = buildFormActions({
    cancel: { label: t("Cancel"), onClick: form.onCancel, isDisabled: isCancelDisabled },
    save: {
      label: t("Save"),
      onClick: form.onSubmit,
      isDisabled: isSubmitDisabled,
      isLoading: form.isSaving,
    },
  });
  return (
    <SettingsPageLayout
      href={HREF}
      title={t("General")}
      unsavedChanges={{ isVisible: isUnsaved, children: t("UnsavedChanges"), actions: mobileActions }}
    >
      <ProfileCard form={form} />
      <CredentialsCard />
    </SettingsPageLayout>
  );
}
