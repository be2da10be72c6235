import { useTranslation } from "react-i18next";
import { SectionHeader } from "../../../design-system/typography/SectionHeader.tsx";
import { CustomAttributesFields } from "./CustomAttributesFields.tsx";
import { useActiveCustomerAttributes } from "./useActiveCustomerAttributes.ts";

/** The business's own fields under their title, which does not show without them. */
export function CustomAttributesSection() {
  const { t } = useTranslation();
  const { attributes, error } = useActiveCustomerAttributes();
  return (
    <>
      {(attributes.length > 0 || error) && <SectionHeader>{t("CustomAttributes")}</SectionHeader>}
      <CustomAttributesFields />
    </>
  );
}
