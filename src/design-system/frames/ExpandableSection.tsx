import { type ReactNode, useId, useRef, useState } from "react";
import { useButton } from "react-aria/useButton";
import { Fold } from "../behaviour/Fold.tsx";
import { Chevron } from "../buttons/Chevron.tsx";
import { Text } from "../typography/Text.tsx";
import styles from "./ExpandableSection.module.css";

export type ExpandableSectionProps = { title: ReactNode; defaultOpen?: boolean; children: ReactNode };

/** Shows its content while it is open. */
export function ExpandableSection({ title, defaultOpen = false, children }: ExpandableSectionProps) {
  const [isOpen, setOpen] = useState(defaultOpen);
  const contentId = useId();
  const buttonRef = useRef<HTMLButtonElement>(null);
  const { buttonProps } = useButton(
    {
      "aria-expanded": isOpen,
      "aria-controls": isOpen ? contentId : undefined,
      onPress: () => setOpen(!isOpen),
    },
    buttonRef,
  );
  return (
    <section className={styles.section}>
      <button {...buttonProps} ref={buttonRef} className={styles.head}>
        <Text $preset="h5">{title}</Text>
        <Chevron isOpen={isOpen} />
      </button>
      <Fold isOpen={isOpen} id={contentId} className={styles.content}>
        {children}
      </Fold>
    </section>
  );
}
