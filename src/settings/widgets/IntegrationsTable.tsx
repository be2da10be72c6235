/*
 * Draws a table of connections, with a frame that holds the headings and a row for each service.
 * The caller passes the rows as children and decides their texts, tone and buttons; nothing is
 * fetched here.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { Skeleton } from "../../design-system/loader/Skeleton.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import styles from "./IntegrationsTable.module.css";

/** Holds `IntegrationRow`s. */
export function IntegrationsTable({ children }: { children: ReactNode }) {
  // The three heading cells match the three cells of a row, so a new column has to be added in
  // both. The last one is a plain cell because the buttons have no heading.
  const { t } = useTranslation();
  return (
    <div className={styles.frame}>
      <table className={styles.table}>
        <thead>
          <tr>
            <th scope="col">{t("Connection")}</th>
            <th scope="col">{t("Status")}</th>
            <td />
          </tr>
        </thead>
        <tbody>{children}</tbody>
      </table>
    </div>
  );
}

export interface IntegrationRowProps {
  logo: { src: string; alt: string };
  name: string;
  description: string;
  /** Undefined while it is being read. */
  status: string | undefined;
  /**
   * Colours the status only; the detail below it stays subtle.
   */
  tone?: "success" | "danger" | "subtle";
  /** Under the status: the account, or what went wrong. */
  detail?: string | undefined;
  /** The buttons. */
  children?: ReactNode;
}

export function IntegrationRow({
  logo,
  name,
  description,
  status,
  tone = "subtle",
  detail,
  children,
}: IntegrationRowProps) {
  // Only an undefined status shows the skeleton; an empty text counts as read. The detail does not
  // depend on it and can show beside the skeleton.
  return (
    <tr>
      <th scope="row">
        <div className={styles.service}>
          <img src={logo.src} alt={logo.alt} />
          <div>
            <Text $preset="h5">{name}</Text>
            <Text $preset="pSmall" $colorTheme="subtle">
              {description}
            </Text>
          </div>
        </div>
      </th>
      <td className={styles.status}>
        {status === undefined ? (
          <Skeleton skeletonWidthPercentage={60} />
        ) : (
          <Text $colorTheme={tone}>{status}</Text>
        )}
        {detail && (
          <Text $preset="pSmall" $colorTheme="subtle">
            {detail}
          </Text>
        )}
      </td>
      <td>
        <div className={styles.actions}>{children}</div>
      </td>
    </tr>
  );
}
