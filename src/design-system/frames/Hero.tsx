import type { ReactNode } from "react";
import { Text } from "../typography/Text.tsx";
import styles from "./Hero.module.css";

export type HeroProps = { title: ReactNode; body?: ReactNode };

/** Says in the middle of a page what it is about. */
export function Hero({ title, body }: HeroProps) {
  return (
    <div className={styles.hero}>
      {typeof title === "string" ? (
        <Text $preset="h2" className={styles.title} role="heading" aria-level={1}>
          {title}
        </Text>
      ) : (
        title
      )}
      {body}
    </div>
  );
}
