import { Card } from "../../../design-system/cards/Card.tsx";
import { FormSection, type FormSectionProps } from "../../widgets/form/FormSection.tsx";
import styles from "./booking.module.css";

export type SectionCardProps = Pick<FormSectionProps, "iconName" | "title" | "children">;

export const SectionCard = ({ children, ...head }: SectionCardProps) => (
  <Card>
    <FormSection {...head}>
      <div className={styles.fields}>{children}</div>
    </FormSection>
  </Card>
);
