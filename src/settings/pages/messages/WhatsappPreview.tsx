/*
 * Draws a WhatsApp message as a chat bubble in a card, with a length counter in the card's header
 * and the buttons under the bubble. Header and button texts are rendered as plain React text,
 * while body and footer go through `Markup`, which puts the result of `cleanMarkup` into the page.
 * Nothing is kept in state, so the picture follows the props alone.
 */
import { useLayoutEffect, useRef } from "react";
import { useTranslation } from "react-i18next";
import { Card } from "../../../design-system/cards/Card.tsx";
import { cleanMarkup } from "../../../design-system/markup/cleanMarkup.ts";
import { Text } from "../../../design-system/typography/Text.tsx";
import styles from "./WhatsappPreview.module.css";

export interface WhatsappPreviewProps {
  header?: string | undefined;
  /** These two are markup. */
  body: string;
  footer?: string | undefined;
  buttons?: readonly string[] | undefined;
}

/** A longer message is only pointed out. */
const LONGEST = 600;

/** A message as the customer's phone shows it. */
export function WhatsappPreview({ header, body, footer, buttons = [] }: WhatsappPreviewProps) {
  const { t } = useTranslation();
  // A body of exactly 600 characters is still subtle; 601 turns the counter to the danger colour.
  const counter = (
    <Text $preset="pSmall" $colorTheme={body.length > LONGEST ? "danger" : "subtle"}>
      {body.length}/{LONGEST}
    </Text>
  );
  return (
    <Card variant="whatsapp-preview" header={t("Preview")} headerAction={counter} style={{ gap: 0 }}>
      <section className={styles.chat} aria-label={t("Preview")}>
        <div className={styles.message}>
          <div className={styles.bubble}>
            {header && <strong>{header}</strong>}
            <Markup markup={body} className={styles.body} />
            {footer && <Markup markup={footer} className={styles.footer} />}
            <span className={styles.time}>09:00 am</span>
          </div>
          {buttons.map((text) => (
            <div key={text} className={styles.button}>
              {text}
            </div>
          ))}
        </div>
      </section>
    </Card>
  );
}

/** The kit's `TextContext` fetches the cleaner first, and would flicker at every key. */
function Markup({ markup, className }: { markup: string; className: string | undefined }) {
  const block = useRef<HTMLDivElement>(null);
  // A layout effect runs before the browser paints, so the block is not seen empty or with its
  // former text. React renders the div without children and therefore leaves alone what is put in
  // here.
  useLayoutEffect(() => block.current?.replaceChildren(cleanMarkup(markup)), [markup]);
  return <div ref={block} className={className} />;
}
