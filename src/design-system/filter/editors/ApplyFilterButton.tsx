/*
 * Renders the small tick button with which an editor hands over its value; the editor supplies the
 * behaviour through props.
 */
import { useTranslation } from "react-i18next";
import type { ButtonProps } from "../../buttons/ButtonProps.ts";
import { SolidButton } from "../../buttons/SolidButton.tsx";

export function ApplyFilterButton(props: Pick<ButtonProps, "type" | "isDisabled" | "onPress">) {
  const { t } = useTranslation();
  return (
    <SolidButton $size="small" iconName="tick" {...props}>
      {t("ApplyFilter")}
    </SolidButton>
  );
}
