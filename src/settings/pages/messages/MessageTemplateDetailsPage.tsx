/*
 * Wires one form page to the manual templates, for creating and editing alike. The address decides
 * which: without a templateId the form starts from the defaults, with one it starts from the
 * template found by that id. SettingsFormPage is handed the document, the schema and the save
 * function, while the fields and the preview inside it meet through the form's values.
 */
import { useTranslation } from "react-i18next";
import { useParams } from "react-router";
import { useManualTemplates } from "../../../appointments/records/useManualTemplates.ts";
import { getBranchSettingsLink } from "../../../core/addresses/branchSettingsLinks.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { SettingsFormPage } from "../../widgets/SettingsFormPage.tsx";
import { settingsPage } from "../../widgets/settingsPage.tsx";
import { MessageTemplateFormFields } from "./MessageTemplateFormFields.tsx";
import { MessageTemplatePreview } from "./MessageTemplatePreview.tsx";
import styles from "./messages.module.css";
import {
  DEFAULT_MESSAGE_TEMPLATE,
  type MessageTemplateValues,
  messageTemplateSchema,
} from "./messageTemplateForm.ts";

/** Has the rights of the list, but no branch in its address. */
const HREF = ROUTES.SETTINGS_COMMUNICATIONS_MESSAGE_TEMPLATE_DETAILS;

/** Edits the template that the address names, or makes one. */
export const MessageTemplateDetailsPage = settingsPage(HREF, MessageTemplateForm);

function MessageTemplateForm() {
  const { t } = useTranslation();
  const { templateId } = useParams();
  const businessId = useAppContext().business?.businessId;
  // The address carries no branch, so the link back to the list takes the one from the session.
  const branchId = useAppStore((state) => state.currBranch?.branchId);
  const { manualTemplates, getTemplateById, updateTemplateSettings, editManualTemplate, error, refetch } =
    useManualTemplates();
  const formName = t("MessageTemplate");
  const listLink = getBranchSettingsLink("messageTemplate", branchId);
  const isCreating = templateId === undefined;
  // Null stands for a new template. While the templates are not there yet, the missing list itself
  // is passed on, so the page can tell waiting from creating.
  const template = isCreating ? null : manualTemplates && getTemplateById(templateId);

  // Saving goes by the templateId in the values: with one, just the changes are sent; without one,
  // the whole set of values. The title is worked out from the values it is given, the crumb from
  // the stored template.
  return (
    <SettingsFormPage<MessageTemplateValues>
      href={HREF}
      id={branchId}
      title={({ templateName }) => (isCreating ? t("CreateNewTemplate") : templateName || "-")}
      formName={formName}
      crumb={isCreating ? t("Create") : template?.templateName || "-"}
      crumbsBetween={[{ label: formName, href: listLink }]}
      document={template}
      error={error}
      refetch={refetch}
      defaults={{ ...DEFAULT_MESSAGE_TEMPLATE, businessId }}
      schema={messageTemplateSchema}
      fieldNames={{ templateType: "Type", templateName: "Name", content: "Content" }}
      save={({ values, changes }) =>
        values.templateId ? editManualTemplate(values.templateId, changes) : updateTemplateSettings(values)
      }
      buildSavedLink={() => listLink}
    >
      <div className={styles.halves}>
        <MessageTemplateFormFields />
        <MessageTemplatePreview />
      </div>
    </SettingsFormPage>
  );
}
