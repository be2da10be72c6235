import clsx from "clsx";
import { type ReactNode, useId, useRef, useState } from "react";
import { useButton } from "react-aria/useButton";
import { usePresence } from "../behaviour/usePresence.ts";
import { Chevron } from "../buttons/Chevron.tsx";
import { Text } from "../typography/Text.tsx";
import styles from "./ExpandableSection.module.css";

export type ExpandableSectionProps = { title: ReactNode; defaultOpen?: boolean; children: ReactNode };

/** Shows its content while it is open. */
export function ExpandableSection({ title, defaultOpen = false, children }: ExpandableSectionProps) {
  const [isOpen, setOpen] = useState(defaultOpen);
  const [isTouched, setTouched] = useState(false);
  const contentId = useId();
  const buttonRef = useRef<HTMLButtonElement>(null);
  const contentRef = useRef<HTMLDivElement>(null);
  const { isDrawn, isLeaving } = usePresence(isOpen, contentRef);
  const { buttonProps } = useButton(
    {
      "aria-expanded": isOpen,
      "aria-controls": isDrawn ? contentId : undefined,
      onPress() {
        setOpen(!isOpen);
        setTouched(true);
      },
    },
    buttonRef,
  );
  return (
    <section className={styles.section}>
      <button {...buttonProps} ref={buttonRef} className={styles.head}>
        <Text $preset="h5">{title}</Text>
        <Chevron isOpen={isOpen} />
      </button>
      {isDrawn && (
        <div
          ref={contentRef}
          id={contentId}
          inert={isLeaving}
          className={clsx(styles.content, isTouched && styles.opening, isLeaving && styles.closing)}
        >
          <div className={styles.clip}>{children}</div>
        </div>
      )}
    </section>
  );
}
