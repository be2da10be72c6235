import { type CSSProperties, useId } from "react";
import { useFilter } from "react-aria/useFilter";
import { PressArea } from "../behaviour/PressArea.tsx";
import { HighlightText } from "../search/HighlightText.tsx";
import { Text } from "../typography/Text.tsx";
import styles from "./NavigationCard.module.css";
import { NavigationCardLink, type NavigationCardSection } from "./NavigationCardLink.tsx";
import { NewBadge } from "./NewBadge.tsx";

export type NavigationCardProps = {
  title: string;
  description?: string | undefined;
  href: string;
  sections?: NavigationCardSection[] | undefined;
  /** What is searched for on the page. */
  currSearchString?: string | undefined;
  /** More words under which the card and all its sections are found. */
  searchString?: string[] | undefined;
  /** The address of a picture. */
  illustration?: string | undefined;
  navigate: (href: string) => void;
  newFeature?: boolean | undefined;
};

/** A card of an index page. It leads to a page, and its sections to the parts of that. */
export function NavigationCard(props: NavigationCardProps) {
  const { title, description = "", href, illustration, navigate, newFeature, currSearchString = "" } = props;
  const titleId = useId();
  const sections = useFoundSections(props);
  const rows = Math.ceil((illustration ? 3 : 2) + 0.7 * sections.length);
  return (
    <PressArea
      aria-labelledby={titleId}
      className={styles.card}
      style={{ gridRow: `span ${rows}` } as CSSProperties}
      onPress={() => navigate(href)}
    >
      {illustration && <img src={illustration} alt="" className={styles.illustration} />}
      <div className={styles.head}>
        <Text $preset="h5" id={titleId}>
          <HighlightText text={title} searchQuery={currSearchString} />
        </Text>
        {newFeature && <NewBadge />}
      </div>
      <Text>
        <HighlightText text={description} searchQuery={currSearchString} />
      </Text>
      {sections.length > 0 && (
        <ul className={styles.sections}>
          {sections.map((section) => (
            <li key={section.title}>
              <NavigationCardLink {...section} searchQuery={currSearchString} navigate={navigate} />
            </li>
          ))}
        </ul>
      )}
    </PressArea>
  );
}

/** Case and accents make no difference. */
function useFoundSections(props: NavigationCardProps): NavigationCardSection[] {
  const { sections = [], searchString = [], currSearchString = "" } = props;
  const { contains } = useFilter({ sensitivity: "base" });
  const isFound = (text = "") => contains(text, currSearchString);
  if (isFound(searchString.join(","))) return sections;
  return sections.filter(({ title, description }) => isFound(title) || isFound(description));
}
