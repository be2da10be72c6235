/*
 * Lays out the title line of the wide header: the way back if the page gives one, the title, the
 * icon if the form has one, and the count. Only a string gets the heading role and the cut after
 * three lines; an element must bring its own.
 */
import { useTranslation } from "react-i18next";
import { IconButton } from "../../design-system/buttons/IconButton.tsx";
import { Icon } from "../../design-system/icons/Icon.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import type { HeaderForm } from "./HEADER_FORMS.ts";
import { HeaderCount } from "./HeaderCount.tsx";
import type { PageHeaderProps } from "./PageHeaderProps.ts";
import styles from "./WidePageHeader.module.css";

/**
 * The two flags are not the page's to choose: `WidePageHeader` spreads the form after the props.
 */
export type HeaderTitleProps = PageHeaderProps & Pick<HeaderForm, "hasIcon" | "hasWholeTitle">;

export function HeaderTitle(props: HeaderTitleProps) {
  const { title, hasIcon, hasWholeTitle, iconName, iconSlot, onNavigateBack } = props;
  const { t } = useTranslation();
  // `iconSlot` replaces the icon only in forms with `hasIcon`.
  return (
    <div className={styles.title}>
      {onNavigateBack && (
        <IconButton
          extraTouchPadding
          iconName="back"
          aria-label={t("Back")}
          className={styles.back}
          onPress={onNavigateBack}
        />
      )}
      {typeof title === "string" ? (
        <Text
          $preset="h1"
          $clampTextRow={hasWholeTitle ? undefined : 3}
          role="heading"
          aria-level={1}
          className={styles.heading}
        >
          {title}
        </Text>
      ) : (
        title
      )}
      {hasIcon && (iconSlot ?? <Icon iconName={iconName} size="medium" color="subtle" />)}
      <HeaderCount {...props} />
    </div>
  );
}
