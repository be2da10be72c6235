import { Trans } from "react-i18next";
import { UnderlineLink } from "../../design-system/links/UnderlineLink.tsx";
import { SectionHeader } from "../../design-system/typography/SectionHeader.tsx";

export interface LinkedCardHeaderProps {
  title: string;
  /** A text in which links are marked by their numbers: "<1>opening hours</1>". */
  i18nDescription: string;
  /** Where each number leads. */
  links: Record<number, string>;
}

/** The head of a card whose description leads to other settings. */
export function LinkedCardHeader({ title, i18nDescription, links }: LinkedCardHeaderProps) {
  const components = Object.fromEntries(
    Object.entries(links).map(([number, href]) => [
      number,
      <UnderlineLink key={number} href={href} style={{ display: "inline" }} />,
    ]),
  );
  return (
    <SectionHeader description={<Trans i18nKey={i18nDescription} components={components} />}>
      {title}
    </SectionHeader>
  );
}
