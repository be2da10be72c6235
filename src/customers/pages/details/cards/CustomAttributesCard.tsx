import { useTranslation } from "react-i18next";
import type { FilledAttribute } from "../../../../../contracts/records/CustomerHistoryEntry.ts";
import { Card } from "../../../../design-system/cards/Card.tsx";
import { FilledAttributeValue } from "../../../widgets/attributes/FilledAttributeValue.tsx";
import styles from "./cards.module.css";

export function CustomAttributesCard({ attributes }: { attributes: readonly FilledAttribute[] }) {
  const { t } = useTranslation();
  return (
    <div className={styles.attributes}>
      <Card header={t("CustomAttributes")}>
        <div className={styles.values}>
          {attributes.map((filled) => (
            <FilledAttributeValue key={filled.attribute.attributeId} {...filled} />
          ))}
        </div>
      </Card>
    </div>
  );
}
