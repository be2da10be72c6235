import { useTranslation } from "react-i18next";
import { ATTRIBUTE_FIELD_TYPE } from "../../../../contracts/customers.ts";
import { Link } from "../../../design-system/links/Link.tsx";
import { SignatureImage } from "../../../design-system/signature/SignatureImage.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { formatAttributeValue } from "../../records/attributeValues.ts";
import { isWebAddress } from "./isWebAddress.ts";

export interface CustomAttributeValueViewProps {
  fieldType: ATTRIBUTE_FIELD_TYPE;
  value: unknown;
  /** Of the attribute. */
  label?: string;
  className?: string;
  /** Longer texts are cut. With 0 they are shown whole. */
  clampTextRow?: number;
}

/** What a customer or a booking holds for one of the business's own attributes. Nothing for an empty one. */
export function CustomAttributeValueView(props: CustomAttributeValueViewProps) {
  const { fieldType, value, label, className, clampTextRow = 3 } = props;
  const { t } = useTranslation();

  if (value === undefined || value === null || value === "") return null;
  if (fieldType === ATTRIBUTE_FIELD_TYPE.URL && isWebAddress(value)) {
    return (
      <Link variant="with-arrow" external href={value}>
        {value}
      </Link>
    );
  }
  if (fieldType === ATTRIBUTE_FIELD_TYPE.SIGNATURE) {
    return <SignatureImage signatureDataUrl={String(value)} alt={label} align="left" />;
  }
  return (
    <Text className={className} $clampTextRow={clampTextRow}>
      {formatAttributeValue(value, fieldType, { yes: t("Yes"), no: t("No") })}
    </Text>
  );
}
