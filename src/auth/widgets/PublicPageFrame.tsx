import type { ReactNode } from "react";
import { LogoText } from "../../design-system/display/LogoText.tsx";
import { Frame } from "../../design-system/frames/Frame.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import styles from "./PublicPageFrame.module.css";

export interface PublicPageFrameProps {
  topBar: ReactNode;
  /** Above the title. */
  icon?: ReactNode;
  title: string;
  description?: string;
  children: ReactNode;
}

/** A card on every screen, for the pages that anybody may open and whose address others link to. */
export function PublicPageFrame({ topBar, icon, title, description, children }: PublicPageFrameProps) {
  return (
    <Frame className={styles.frame}>
      <div className={styles.scroll}>
        {topBar}
        <main className={styles.card}>
          <header className={styles.title}>
            {icon}
            <LogoText size="m" />
            <Text $preset="h2" role="heading" aria-level={1}>
              {title}
            </Text>
            {description && <Text>{description}</Text>}
          </header>
          {children}
        </main>
      </div>
    </Frame>
  );
}
