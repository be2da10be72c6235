import type { ReactNode } from "react";
import { Card } from "../../../design-system/cards/Card.tsx";
import { LabelledValue } from "../../../design-system/display/values/LabelledValue.tsx";
import styles from "./FigureCards.module.css";

export interface Figure {
  label: string;
  value: string;
  /** Beside the label. */
  explanation?: ReactNode;
}

/** Each list of figures has a card of its own; the figures of a single card stand beside each other. */
export const FigureCards = ({ cards }: { cards: readonly (readonly Figure[])[] }) => (
  <div data-figures className={cards.length > 1 ? styles.cards : undefined}>
    {cards.map((figures) => (
      <Card key={figures[0]?.label}>
        <div className={styles.figures}>
          {figures.map(({ label, value, explanation }) => (
            <LabelledValue key={label} variant="emphasis" label={label} hotspot={explanation}>
              {value}
            </LabelledValue>
          ))}
        </div>
      </Card>
    ))}
  </div>
);
