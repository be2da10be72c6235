/*
 * Shows optional text fields for the business's addresses on other networks, drawn from a table.
 * An entry gives the form field, the translation key of the label and an example for the
 * placeholder. The map of field names for error banners is made from the same entries, so a
 * network added to `NETWORKS` appears in both.
 */
import { useTranslation } from "react-i18next";
import { ColumnLayout } from "../../../design-system/display/layouts/ColumnLayout.tsx";
import { FormTextField } from "../../../design-system/forms/FormTextField.tsx";
import { fieldAt, type SettingsPathProps } from "./fieldPath.ts";

const NETWORKS = [
  { field: "ext_instagram", i18nLabel: "Instagram", example: "https://www.instagram.com/yoursalon" },
  { field: "ext_wechat", i18nLabel: "WeChat", example: "https://u.wechat.com/yoursalon" },
  { field: "ext_facebook", i18nLabel: "Facebook", example: "https://www.facebook.com/yoursalon" },
  { field: "ext_youtube", i18nLabel: "YouTube", example: "https://www.youtube.com/@yoursalon" },
  { field: "ext_red", i18nLabel: "Red", example: "https://www.xiaohongshu.com/user/profile/yoursalon" },
  { field: "ext_whatsapp", i18nLabel: "WhatsApp", example: "https://wa.me/message/YOURSALON" },
  { field: "ext_tiktok", i18nLabel: "Tiktok", example: "https://www.tiktok.com/@yoursalon" },
] as const;

/**
 * Kept apart from `NETWORKS` because it joins the fields only with `hasThreads`, while
 * `SOCIAL_FIELD_NAMES` holds it in either case.
 */
const THREADS = {
  field: "ext_threads",
  i18nLabel: "Threads",
  example: "https://www.threads.net/@yoursalon",
} as const;

/** How the errors call the fields, for a form's banner. */
export const SOCIAL_FIELD_NAMES = Object.fromEntries(
  [...NETWORKS, THREADS].map(({ field, i18nLabel }) => [field, i18nLabel]),
);

export interface SocialLinkFieldsProps extends SettingsPathProps {
  /**
   * Adds Threads as the eighth and last field; when left out, seven are shown.
   */
  hasThreads?: boolean;
}

/** The addresses of the business's pages elsewhere, for which the website shows icons. */
export function SocialLinkFields({ path, hasThreads }: SocialLinkFieldsProps) {
  const { t } = useTranslation();
  return (
    <ColumnLayout columns={2} minColumnWidth={240}>
      {[...NETWORKS, ...(hasThreads ? [THREADS] : [])].map(({ field, i18nLabel, example }) => (
        <FormTextField
          key={field}
          name={fieldAt(path, field)}
          i18nName={i18nLabel}
          label={t(i18nLabel)}
          placeholder={example}
          optional
        />
      ))}
    </ColumnLayout>
  );
}
