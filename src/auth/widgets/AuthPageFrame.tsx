import clsx from "clsx";
import type { ReactNode } from "react";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { IconButton } from "../../design-system/buttons/IconButton.tsx";
import { LinkButton } from "../../design-system/buttons/LinkButton.tsx";
import { LogoText } from "../../design-system/display/LogoText.tsx";
import { Frame } from "../../design-system/frames/Frame.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import styles from "./AuthPageFrame.module.css";
import { AuthTabs, type AuthTabsProps } from "./AuthTabs.tsx";
import { AuthTopBar } from "./AuthTopBar.tsx";

export interface AuthPageFrameProps {
  title: string;
  description?: ReactNode;
  /** On the pages that people come to first. */
  tab?: AuthTabsProps["selected"] | undefined;
  /** On the pages that follow another one. */
  back?: { label: string; onPress: () => void } | undefined;
  /** Two fields have room side by side. */
  isWide?: boolean;
  children: ReactNode;
}

/**
 * Every signed-out page: a card on large screens, a sheet below its title on small ones. The page's content stays
 * mounted while the one becomes the other, and with it all that was typed.
 */
export function AuthPageFrame({ title, description, tab, back, isWide, children }: AuthPageFrameProps) {
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const tabs = tab && <AuthTabs selected={tab} isFullWidth={isSmallScreen} />;
  return (
    <Frame className={styles.frame}>
      <div className={styles.scroll}>
        <AuthTopBar large={!isSmallScreen} />
        <main className={clsx(styles.page, isWide && styles.wide)}>
          {back && !isSmallScreen && (
            <LinkButton iconName="back" $size="small" $removePaddings onPress={back.onPress}>
              {back.label}
            </LinkButton>
          )}
          <div className={styles.card}>
            {!isSmallScreen && tabs}
            <header className={styles.title}>
              {!isSmallScreen && <LogoText size="m" />}
              <Text $preset="h2" role="heading" aria-level={1}>
                {title}
              </Text>
              {description && <Text className={styles.description}>{description}</Text>}
            </header>
            <div className={styles.body}>
              {isSmallScreen && tabs}
              {children}
              {back && isSmallScreen && (
                <IconButton iconName="back" $size="small" onPress={back.onPress}>
                  {back.label}
                </IconButton>
              )}
            </div>
          </div>
        </main>
      </div>
    </Frame>
  );
}
