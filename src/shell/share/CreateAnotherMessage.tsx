import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { Link } from "../../design-system/links/Link.tsx";
import { InlineText } from "../../design-system/typography/InlineText.tsx";

export interface CreateAnotherMessageProps {
  message: ReactNode;
  /** Where the next one is created. */
  createAnotherHref?: string | undefined;
}

/** Says that something new was saved, and leads on to the next one. */
export function CreateAnotherMessage({ message, createAnotherHref }: CreateAnotherMessageProps) {
  const { t } = useTranslation();
  return (
    <InlineText>
      {message}
      {createAnotherHref && (
        <>
          {"\u00a0"}
          <Link inline href={createAnotherHref}>
            {t("AddAnother?")}
          </Link>
        </>
      )}
    </InlineText>
  );
}
