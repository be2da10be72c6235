/*
 * Draws one row of a card as a real link: an icon, a title with an optional badge, and a
 * description, both texts given the search to highlight. A plain click is taken from the browser
 * and handed to `navigate`, while the `href` stays on the link for all that the browser does with
 * it.
 */
import type { MouseEvent } from "react";
import type { IconName } from "../icons/ICON_REGISTRY.ts";
import { Icon } from "../icons/Icon.tsx";
import { UnstyledLink } from "../links/UnstyledLink.tsx";
import { HighlightText } from "../search/HighlightText.tsx";
import { Text } from "../typography/Text.tsx";
import styles from "./NavigationCard.module.css";
import { NewBadge } from "./NewBadge.tsx";

/** A part of the page to which a card leads. */
export type NavigationCardSection = {
  title: string;
  description?: string | undefined;
  href: string;
  iconName?: IconName | undefined;
  newFeature?: boolean | undefined;
};

export type NavigationCardLinkProps = NavigationCardSection & {
  searchQuery: string;
  navigate: (href: string) => void;
};

export function NavigationCardLink(props: NavigationCardLinkProps) {
  // A missing description becomes an empty string, so that the highlighter is given text in either
  // case.
  const { title, description = "", href, iconName, newFeature, searchQuery, navigate } = props;

  // Without `preventDefault`, the browser would load the page itself besides the call to
  // `navigate`.
  function follow(event: MouseEvent) {
    // The browser opens new tabs and windows itself.
    if (event.metaKey || event.ctrlKey || event.shiftKey) return;
    event.preventDefault();
    navigate(href);
  }

  return (
    <UnstyledLink href={href} onClick={follow} className={styles.section}>
      <Icon iconName={iconName} size="small" color="default" />
      <div>
        <div className={styles.head}>
          <Text>
            <HighlightText text={title} searchQuery={searchQuery} />
          </Text>
          {newFeature && <NewBadge />}
        </div>
        <Text $preset="subtitle">
          <HighlightText text={description} searchQuery={searchQuery} />
        </Text>
      </div>
    </UnstyledLink>
  );
}
