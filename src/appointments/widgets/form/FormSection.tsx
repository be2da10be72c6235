/*
 * Frames one part of the booking form with an icon, a heading and an optional add button. It also
 * lets the form put the focus into a section that has no input of its own.
 */
import { type ReactNode, type Ref, useId } from "react";
import { useTranslation } from "react-i18next";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { Icon, type IconProps } from "../../../design-system/icons/Icon.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import styles from "./form.module.css";

export interface FormSectionProps extends Pick<IconProps, "iconName"> {
  title: string;
  /** Shows a button that adds an entry. */
  onAdd?: (() => void) | undefined;
  /** Gets what takes the focus to the section's first control. */
  focusRef?: Ref<{ focus: () => void }>;
  children: ReactNode;
}

export function FormSection({ iconName, title, onAdd, focusRef, children }: FormSectionProps) {
  const { t } = useTranslation();
  // Ties the section to its heading, so that assistive technology announces it by its title.
  const id = useId();
  // React calls this with null when the section goes; that call is not passed on.
  function offerFocus(section: HTMLElement | null) {
    // Searches when the focus is wanted, not when the section mounts, so it meets the controls of
    // that moment. With onAdd set, the add button comes first.
    const focus = () => section?.querySelector<HTMLElement>("button, [tabindex='0']")?.focus();
    // Handed to callback refs, as the form field's ref is one.
    if (typeof focusRef === "function" && section) focusRef({ focus });
  }
  return (
    <section ref={offerFocus} aria-labelledby={id} className={styles.section}>
      <div className={styles.head}>
        <Icon iconName={iconName} size="small" color="default" />
        <Text id={id} $preset="h5" role="heading" aria-level={2}>
          {title}
        </Text>
        {onAdd && (
          <IconButton $size="small" iconName="plus" onPress={onAdd}>
            {t("Add")}
          </IconButton>
        )}
      </div>
      {children}
    </section>
  );
}
