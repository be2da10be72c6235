import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { Text } from "../../design-system/typography/Text.tsx";
import styles from "./Facts.module.css";

export interface Fact {
  i18nLabel: string;
  /** A fact without a value is left out. */
  value: ReactNode;
  /** Shares its row with the next narrow one. */
  isNarrow?: boolean;
}

export interface FactsProps {
  imageUrl?: string;
  facts: readonly Fact[];
}

/** Small captions with their values below. */
export function Facts({ imageUrl, facts }: FactsProps) {
  const { t } = useTranslation();
  return (
    <>
      {imageUrl && <img src={imageUrl} alt="" className={styles.picture} />}
      <dl className={styles.facts}>
        {facts
          .filter(({ value }) => value || value === 0)
          .map(({ i18nLabel, value, isNarrow }) => (
            <div key={i18nLabel} className={isNarrow ? undefined : styles.wide}>
              <dt>
                <Text $preset="subtitle">{t(i18nLabel)}</Text>
              </dt>
              <dd>{typeof value === "object" ? value : <Text>{value}</Text>}</dd>
            </div>
          ))}
      </dl>
    </>
  );
}
