/*
 * Shows a pressable card with a "Recurring" badge above the caller's content and a chevron at the
 * end.
 */
import type { ReactNode } from "react";
import { useNavigate } from "react-router";
import { Badge } from "../../design-system/badges/Badge.tsx";
import { Card } from "../../design-system/cards/Card.tsx";
import { Icon } from "../../design-system/icons/Icon.tsx";
import { Stack } from "../../design-system/layout/Stack.tsx";
import styles from "./pages.module.css";

export interface RecurringLinkCardProps {
  href: string;
  children: ReactNode;
}

/** Leads from an expense to what repeats it. */
export function RecurringLinkCard({ href, children }: RecurringLinkCardProps) {
  // The router changes the page without loading the document again. `navigate` may return a
  // promise, and `void` marks that nobody waits for it.
  const navigate = useNavigate();
  return (
    <Card onPress={() => void navigate(href)}>
      <Stack $direction="horizontal" $align $spaceBetween>
        <Stack $size="S_75" className={styles.grow}>
          <div>
            <Badge preset="neutral" size="xsmall" i18nLabel="Recurring" />
          </div>
          {children}
        </Stack>
        <Icon iconName="chevronRight" color="subtle" />
      </Stack>
    </Card>
  );
}
