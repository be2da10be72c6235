/*
 * Draws the explanation registered under an id: an optional title, the text, an image and links.
 * An unknown id is logged and answered with an error text.
 */
import { useEffect } from "react";
import { useTranslation } from "react-i18next";
import { logger } from "../../core/logging/logger.ts";
import { Link } from "../../design-system/links/Link.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import { HELP_CONTENT_REGISTRY } from "./HELP_CONTENT_REGISTRY.ts";
import styles from "./help.module.css";

export interface HelpContentProps {
  helpId: string;
}

export function HelpContent({ helpId }: HelpContentProps) {
  const { t } = useTranslation();
  // Without suspense the hook reports `ready` instead of suspending the tree around it. The error
  // text uses the other `t`, so it need not wait for this namespace.
  const { t: help, ready } = useTranslation("help", { useSuspense: false });
  const entry = HELP_CONTENT_REGISTRY[helpId];
  // In an effect, a missing entry is logged when the id changes, not on every render.
  useEffect(() => {
    if (!entry) logger.error(`Help content for ID "${helpId}" not found.`);
  }, [entry, helpId]);

  if (!entry) return <Text $colorTheme="danger">{t("ErrorLoadingHelp")}</Text>;
  if (!ready) return null;
  const title = entry.title && help(entry.title);
  return (
    <div className={styles.content}>
      {title && <Text $preset="h5">{title}</Text>}
      <Text $preset="pSmall">{help(entry.i18nContentKey)}</Text>
      {entry.imageUrl && <img src={entry.imageUrl} alt={title ?? ""} />}
      {entry.learnMoreLinks?.map((link) => (
        <Link key={link.url} href={link.url} external>
          {help(link.title)}
        </Link>
      ))}
    </div>
  );
}
