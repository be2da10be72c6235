import { useTranslation } from "react-i18next";
import { ATTRIBUTE_FIELD_TYPE } from "../../../../../contracts/customers.ts";
import { Card } from "../../../../design-system/cards/Card.tsx";
import { LabelledValue } from "../../../../design-system/display/values/LabelledValue.tsx";
import { CustomAttributeValueView } from "../../../widgets/attributes/CustomAttributeValueView.tsx";
import styles from "./cards.module.css";
import { SmartFormAttributeDisplay } from "./SmartFormAttributeDisplay.tsx";
import type { FilledAttribute } from "./useFilledAttributes.ts";

export function CustomAttributesCard({ attributes }: { attributes: readonly FilledAttribute[] }) {
  const { t } = useTranslation();
  return (
    <div className={styles.attributes}>
      <Card header={t("CustomAttributes")}>
        <div className={styles.values}>
          {attributes.map(({ attribute, value }) => (
            <LabelledValue
              key={attribute.attributeId}
              variant="emphasis"
              label={attribute.label}
              emoji={attribute.emoji}
            >
              {attribute.fieldType === ATTRIBUTE_FIELD_TYPE.SMART_FORM ? (
                <SmartFormAttributeDisplay attribute={attribute} value={value} />
              ) : (
                <CustomAttributeValueView
                  fieldType={attribute.fieldType}
                  value={value}
                  label={attribute.label}
                />
              )}
            </LabelledValue>
          ))}
        </div>
      </Card>
    </div>
  );
}
