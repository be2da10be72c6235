/*
 * Edits the rich text of the "about-us" section; content is the one field written, so an edit
 * replaces the data whole instead of merging into it.
 */
import { useTranslation } from "react-i18next";
import { RichTextField } from "../../../../../design-system/editor/RichTextField.tsx";
import { useLandingPageWidget } from "../useLandingPageWidget.ts";

export function AboutUsPanel() {
  const { t } = useTranslation();
  const { data, changeData } = useLandingPageWidget("about-us");
  return (
    <RichTextField
      label={t("AboutUs")}
      value={data.content ?? ""}
      onChange={(content) => changeData(() => ({ content }))}
    />
  );
}
