import clsx from "clsx";
import { type ReactNode, useRef } from "react";
import { usePresence } from "../behaviour/usePresence.ts";
import { Text } from "../typography/Text.tsx";
import styles from "./ActionDock.module.css";
import { FloatingDock } from "./FloatingDock.tsx";

export type ActionDockProps = {
  isVisible: boolean;
  /** The message. */
  children: ReactNode;
  actions: ReactNode;
};

/** Comes up while a phone's page has something to decide, such as changes that are not saved. */
export function ActionDock({ isVisible, children, actions }: ActionDockProps) {
  const dock = useRef<HTMLDivElement>(null);
  const { isDrawn, isLeaving } = usePresence(isVisible, dock);
  if (!isDrawn) return null;
  return (
    <FloatingDock ref={dock} inert={isLeaving} className={clsx(styles.dock, isLeaving && styles.leaving)}>
      <Text>{children}</Text>
      <div className={styles.actions}>{actions}</div>
    </FloatingDock>
  );
}
