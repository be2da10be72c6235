/*
 * Fills the card layout with a header of optional icon, logo, title and optional description, and
 * puts the page's own content below it.
 */
import type { ReactNode } from "react";
import { LogoText } from "../../design-system/display/LogoText.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import { CardPage } from "./CardPage.tsx";
import styles from "./PublicPageFrame.module.css";

export interface PublicPageFrameProps {
  topBar: ReactNode;
  /** Above the title. */
  icon?: ReactNode;
  title: string;
  description?: string;
  children: ReactNode;
}

/** For the pages that anybody may open and whose address others link to. */
export function PublicPageFrame({ topBar, icon, title, description, children }: PublicPageFrameProps) {
  // The title has the look of an h2 but is announced as the page's level 1 heading, so the content
  // should begin at level 2.
  return (
    <CardPage topBar={topBar}>
      <header className={styles.title}>
        {icon}
        <LogoText size="m" />
        <Text $preset="h2" role="heading" aria-level={1}>
          {title}
        </Text>
        {description && <Text>{description}</Text>}
      </header>
      {children}
    </CardPage>
  );
}
